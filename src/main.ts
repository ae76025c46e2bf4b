import { createApp } from 'vue'
import { launchApp } from '@/app'
import { startEveryPage } from '@/app/everyPage'
import { onStartupScene } from '@/app/session'
import { up } from '@/app/settings'
import { watchMissingCode } from '@/platform/code'
import { serveMouse } from '@/platform/mouse'
import { startPages } from '@/platform/pages'
import App from './App.vue'
// What people wait for comes with the first file.
import './features/home/HomePage.vue'
import './styles/tokens.css'
import './styles/base.css'

watchMissingCode()
launchApp()
startEveryPage()
startPages(onStartupScene)
void up()
serveMouse()
createApp(App).mount('#frame')
