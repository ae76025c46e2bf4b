/**
 * Pairs merchant image paths that end in .png with SVG icon paths, the folder and extension being
 * added in one place so that this table holds bare names.
 */
const tools = {
  order: 'check-mark-button',
  evaluation: 'speech-balloon',
  release: 'camera-with-flash',
  finance: 'money-bag',
  citydeliveryicon: 'motor-scooter',
  newdeliveryimg: 'takeout-box',
  manager: 'busts-in-silhouette',
  storevip: 'crown',
  myuser: 'handshake',
  wdzp: 'briefcase',
  yuyue: 'spiral-calendar',
  shopmain: 'convenience-store',
  msguser: 'broom',
  qrcode2: 'mobile-phone',
  biaodan: 'clipboard',
  roomlist: 'bed',
  fcyy: 'key',
  house: 'house-with-garden',
  hkjl: 'eyes',
  canweiguanli: 'fork-and-knife-with-plate',
  changeshop: 'counterclockwise-arrows-button',
  back: 'house'
}

/**
 * The entry order, for example, gives 'centerMerchant/order.png' the value
 * 'icon/check-mark-button.svg'. The four paths written out in full lie outside that folder, so the
 * table can't produce them.
 */
export const merchantIcons: Record<string, string> = {
  ...Object.fromEntries(Object.entries(tools).map(([name, icon]) => [`centerMerchant/${name}.png`, `icon/${icon}.svg`])),
  'merchant/changeStore.png': 'icon/warning.svg',
  'merchant/qyrk.png': 'icon/shield.svg',
  'yhxy.png': 'icon/scroll.svg',
  'makuan.png': 'icon/money-with-wings.svg'
}
