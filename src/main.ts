import { createApp } from 'vue'
import { app, launchApp } from '@/app'
import { startEveryPage } from '@/app/everyPage'
import { startPages } from '@/platform/pages'
import App from './App.vue'
import './styles/tokens.css'
import './styles/base.css'

launchApp()
startEveryPage()
startPages(app.onStartupScene)
void app.up()
createApp(App).mount('#frame')
