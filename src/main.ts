import { createApp } from 'vue'
import { launchApp, refreshApp } from '@/app'
import { startEveryPage } from '@/app/everyPage'
import { HOME } from '@/app/links'
import { onStartupScene, resumeLogin } from '@/app/session'
import { up } from '@/app/settings'
import { watchMissingCode } from '@/platform/code'
import { serveMouse } from '@/platform/mouse'
import { startPages, topPage } from '@/platform/pages'
import { getStored } from '@/platform/storage'
import App from './App.vue'
import { featureBlocks } from './features/blocks'
import { addBlocks } from './features/designed/blocks'
// What people wait for comes with the first file.
import './features/home/HomePage.vue'
import { askAhead } from './features/home/useHomePage'
import './styles/tokens.css'
import './styles/base.css'

watchMissingCode()
addBlocks(featureBlocks)
launchApp()
startEveryPage()
startPages(onStartupScene)
resumeLogin()
if (topPage()?.route === HOME && getStored('privacyConsent')) askAhead()
refreshApp()
void up()
serveMouse()
createApp(App).mount('#frame')
