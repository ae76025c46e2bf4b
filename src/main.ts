import { createApp } from 'vue'
import { launchApp, refreshApp } from '@/app'
import { startEveryPage } from '@/app/everyPage'
import { readLaunchLink, resumeLogin } from '@/app/session'
import { offerRestartOnMissingCode } from '@/platform/code'
import { supportKeyboard } from '@/platform/keyboard'
import { keepListenersAfterClockChange } from '@/platform/listeners'
import { supportMouse } from '@/platform/mouse'
import { startPages } from '@/platform/pages'
import { markBrokenPictures } from '@/platform/pictures'
import { watchTextSize } from '@/platform/window'
import App from './App.vue'
import { featureBlocks } from './features/blocks'
import { addBlocks } from './features/designed/blocks'
// The home page is part of the main bundle, because most users see it first.
import './features/home/HomePage.vue'
import './styles/tokens.css'
import './styles/base.css'
import './styles/largeText.css'

offerRestartOnMissingCode()
addBlocks(featureBlocks)
launchApp()
startEveryPage()
startPages(readLaunchLink)
resumeLogin()
keepListenersAfterClockChange()
markBrokenPictures()
supportMouse()
supportKeyboard()
watchTextSize()
createApp(App).mount('#frame')
// The requests of the visible page go first.
setTimeout(refreshApp)
