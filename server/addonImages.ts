import { drawPicture } from './pictures'

/** The add-on's static images, by their names in the app, drawn from the icon set. */
const images: Record<string, string> = {
  'diynotice.png': 'icon/loudspeaker.svg',
  'diypage/city.png': 'icon/round-pushpin.svg',
  'merchant/city.png': 'icon/round-pushpin.svg',
  'merchant/serach.png': 'icon/magnifying-glass-tilted-left.svg',
  'musicgif.gif': 'icon/musical-notes.svg',
  'music.png': 'icon/musical-note.svg',
  'share.png': 'icon/party-popper.svg'
}

const ground = (light: string, deep: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 360" preserveAspectRatio="none"><defs><radialGradient id="g" cx=".5" cy="0" r="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></radialGradient></defs><rect width="300" height="360" fill="url(#g)"/></svg>`
const grounds: Record<string, string> = { 'couponBg.png': ground('#ffab4a', '#f26a1b'), 'linkRedBG.png': ground('#ff7a55', '#e2361f') }

export function drawAddonImage(name: string): string | undefined {
  return grounds[name] ?? (images[name] && drawPicture(images[name], new URLSearchParams()))
}
