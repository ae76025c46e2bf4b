/*
 * Answers the name of an add-on image with a picture drawn in code, so no image files are needed.
 * Names lead to one of three tables: finished SVG texts, gradient backgrounds, and names of
 * pictures that `drawPicture` has to draw. The tables are filled once, when the module loads,
 * partly from the lists of the single features, and `drawAddonImage` only reads them. Numbered
 * emoji are found by their position in a list instead. Many names end in `.png` or `.gif` although
 * the table holds SVG, so the ending doesn't tell the format.
 */
import { attestationImages } from './features/attestation/attestationImages'
import { checkoutDrawings, checkoutIcons } from './features/checkout/checkoutImages'
import { courierImages } from './features/errands/courierImages'
import { carServiceIcons } from './data/carService'
import { emojiIcons } from './data/emoji'
import { memberCentre } from './features/membership/memberCentreImages'
import { memberGrounds, memberIcons } from './features/membership/memberCardImages'
import { distributionDrawings, distributionIcons } from './features/distribution/distributionImages'
import { drawGameIcons, drawGameImages } from './features/promotions/drawImages'
import { merchantIcons } from './features/merchant/merchantImages'
import { drawPicture } from './pictures'
import { signInIcons, signInImages } from './features/promotions/signInImages'
import { walletDrawings, walletIcons } from './features/wallet/walletImages'

/** The add-on's static images, by their names in the app, drawn from the icon set. */
const images: Record<string, string> = {
  ...memberIcons,
  ...checkoutIcons,
  ...walletIcons,
  ...merchantIcons,
  ...distributionIcons,
  ...drawGameIcons,
  ...signInIcons,
  ...carServiceIcons,
  'DefaultAvatar.svg': 'icon/bust-in-silhouette.svg',
  'TreasureHuntImg.png': 'icon/world-map.svg',
  'carNavigation.png': 'icon/compass.svg',
  'liulan.png': 'icon/footprints.svg',
  'shoucang.png': 'icon/red-heart.svg',
  'fabu.png': 'icon/automobile.svg',
  'makeanappointment.png': 'icon/calendar.svg',
  'nLogin.png': 'icon/bust-in-silhouette.svg',
  'creatCard.png': 'icon/identification-card.svg',
  'creatCardAvatar.png': 'icon/camera-with-flash.svg',
  'businesscard/xufei.png': 'icon/hourglass-not-done.svg',
  'businesscard/bianji.png': 'icon/pencil.svg',
  'businesscard/zhiding.png': 'icon/top-arrow.svg',
  'businesscard/dimingpian.png': 'icon/card-index.svg',
  'housePhone.png': 'icon/telephone-receiver.svg',
  'diynotice.png': 'icon/loudspeaker.svg',
  'demoBackImg.png': 'convenience-store+handshake.svg',
  'apply_city.png': 'cityscape+handshake.svg',
  'not_shop.png': 'icon/convenience-store.svg',
  'diypage/city.png': 'icon/round-pushpin.svg',
  'redpacket/redsquare.png': 'icon/red-envelope.svg',
  'merchant/city.png': 'icon/round-pushpin.svg',
  'merchant/Memship.png': 'icon/crown.svg',
  'huangguan.png': 'icon/crown.svg',
  'merchant/addPhone.png': 'icon/mobile-phone-with-arrow.svg',
  'merchant/shareWx.png': 'icon/waving-hand.svg',
  'merchant/shareHb.png': 'icon/framed-picture.svg',
  'merchant/tgsc.png': 'icon/megaphone.svg',
  'merchant/sphtw.png': 'icon/clapper-board.svg',
  'RunningErrands/Awaitingpickup.png': 'icon/package.svg',
  'RunningErrands/Delivering.png': 'icon/motor-scooter.svg',
  'RunningErrands/arrived.png': 'icon/round-pushpin.svg',
  'RunningErrands/Settled.png': 'icon/money-bag.svg',
  'merchant/nav1.png': 'icon/house.svg',
  'RunningErrands/wallet.png': 'icon/purse.svg',
  'RunningErrands/Order.png': 'icon/clipboard.svg',
  'RunningErrands/Comment.png': 'icon/speech-balloon.svg',
  'RunningErrands/client.png': 'icon/headphone.svg',
  'RunningErrands/setup.png': 'icon/gear.svg',
  'homemakingImg/dunpai.png': 'icon/shield.svg',
  'homemakingImg/yaoqian.png': 'icon/check-mark-button.svg',
  'merchant/tj.png': 'icon/bar-chart.svg',
  'qbicon.png': 'icon/raising-hands.svg',
  'house_icon.png': 'icon/house-with-garden.svg',
  'house_key.png': 'icon/key.svg',
  'house_icon4.png': 'icon/house-with-garden.svg',
  'house_icon5.png': 'icon/key.svg',
  'homemakingImg/grruzhu.png': 'icon/raising-hands.svg',
  'homemakingImg/qyruzhu.png': 'icon/convenience-store.svg',
  'integral/noone.png': 'icon/1st-place-medal.svg',
  'integral/notwo.png': 'icon/2nd-place-medal.svg',
  'integral/nothree.png': 'icon/3rd-place-medal.svg',
  'share.png': 'icon/party-popper.svg',
  'MerchantRankings/xigua.png': 'icon/watermelon.svg',
  'MerchantRankings/aixing.png': 'icon/red-heart.svg',
  'MerchantRankings/liwu.png': 'icon/wrapped-gift.svg',
  'MerchantRankings/taiyang.png': 'icon/sun-with-face.svg'
}

/**
 * Draws a background whose gradient starts at the middle of the top edge with `light` and reaches
 * `deep` at the middle of the bottom edge, because its radius of 1 is the full height.
 * `preserveAspectRatio="none"` lets it stretch to an element of any shape; without it, the 300 ×
 * 360 box would keep its proportions and leave gaps. The id `g` is the same in every result, so
 * two of them can't be put inline in one page without sharing a gradient.
 */
const ground = (light: string, deep: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 360" preserveAspectRatio="none"><defs><radialGradient id="g" cx=".5" cy="0" r="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></radialGradient></defs><rect width="300" height="360" fill="url(#g)"/></svg>`
/**
 * Entries written here come after the spread, so they win over a member background of the same
 * name.
 */
const grounds: Record<string, string> = {
  ...memberGrounds,
  'RunningErrands/ridercenterBg.png': ground('#d64210', '#d62b0d'),
  'businessCard_detail_bg.png': ground('#fffaf1', '#f3dfc1'),
  'houseBanner3.png': ground('#f0673f', '#d62b0d'),
  'zxzx.png': ground('#ffab4a', '#ff5a36'),
  'couponBg.png': ground('#ffab4a', '#f26a1b'),
  'inte_bg_1.png': ground('#d64210', '#d62b0d'),
  'linkRedBG.png': ground('#ff7a55', '#e2361f')
}

/**
 * Draws a small label with white text. The box is 64 wide and a Chinese character about as wide as
 * the font size, so two take 46 and leave 9 on each side, while three would need 69 and run over
 * the edge. The text goes into the markup as it is, so it can't contain `<` or `&`.
 */
const mark = (text: string, colour = '#ff5a36') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 36"><rect width="64" height="36" rx="10" fill="${colour}"/><text x="32" y="26" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="600" font-size="23" fill="#fff">${text}</text></svg>`
/**
 * Draws a tilted round stamp, half transparent so that the goods behind it stay visible. Three
 * characters at size 29 take about 87 of the 104 inside the dashed ring. Four would take 116, so
 * `unusable.png` replaces the size with 22, which makes 88. That replacement looks for
 * `font-size="29"` literally: after a change of the size here, it would find nothing and the long
 * text would stay too wide.
 */
const stamp = (text: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 128 128"><g transform="rotate(-16 64 64)"><circle cx="64" cy="64" r="58" fill="#1f2329" fill-opacity=".45"/><circle cx="64" cy="64" r="52" fill="none" stroke="#fff" stroke-width="2.5" stroke-dasharray="5 4"/><text x="64" y="74" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700" font-size="29" fill="#fff">${text}</text></g></svg>`
/**
 * Fills the area under a curve with translucent white, stretched to the width of its element. Both
 * callers start at the middle height of 16 and close the path along the bottom. A control point at
 * 0 lifts the first half to 8, and `T` mirrors it, so the second half sinks to 24. The other wave
 * starts with 32 and runs the opposite way.
 */
const wave = (path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 250 32" preserveAspectRatio="none"><path d="${path}" fill="#fff" fill-opacity=".65"/></svg>`
/**
 * Finished SVG texts, which need no further drawing. The order matters where names repeat: a
 * feature's entry replaces a wave above it, and an entry below the spreads replaces the feature's.
 * `drawAddonImage` asks this table before the other two, so a name added here also hides the same
 * name there.
 */
const marks: Record<string, string> = {
  'wave-i1.png': wave('M0 16Q62 0 125 16T250 16V32H0Z'),
  'wave-i2.png': wave('M0 16Q62 32 125 16T250 16V32H0Z'),
  ...attestationImages,
  ...checkoutDrawings,
  ...courierImages,
  ...walletDrawings,
  ...distributionDrawings,
  ...drawGameImages,
  ...signInImages,
  ...memberCentre,
  // The record of the music button. `musicgif.gif` is the note beside it.
  'music.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><circle cx="12" cy="12" r="12" fill="#3d2f38"/><path d="M4 12a8 8 0 0 1 8-8M20 12a8 8 0 0 1-8 8" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="1.500" stroke-linecap="round"/><circle cx="12" cy="12" r="4.500" fill="#ff5a36"/><circle cx="12" cy="12" r="1.200" fill="#fff"/></svg>',
  'musicgif.gif':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 14 14"><path d="M6.500 10V3.500l5-1.300v6.300" fill="none" stroke="#ff5a36" stroke-width="1.500" stroke-linejoin="round"/><circle cx="5" cy="10" r="2" fill="#ff5a36"/><circle cx="10" cy="8.500" r="2" fill="#ff5a36"/></svg>',
  'sharetip.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 260 130" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"><path d="M150 84c50 0 84-24 86-66M222 30l14-14 12 16"/><text x="10" y="84" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-size="18" font-weight="600" fill="#fff" stroke="none">点右上角分享</text><text x="10" y="112" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-size="15" fill="#fff" stroke="none">叫上朋友，一起来领红包</text></svg>',
  'rush_goods_sell_out.png': stamp('已售罄'),
  'rush_goods_end.png': stamp('已结束'),
  'unusable.png': stamp('暂不可用').replace('font-size="29"', 'font-size="22"'),
  'merchant/followClose.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 26 26"><path d="m5 5 16 16M21 5 5 21" stroke="#646c78" stroke-width="3" stroke-linecap="round"/></svg>',
  'tabdetl.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32" fill="none" stroke="#7c8590" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"><path d="M6 9h20M12 9V6h8v3M8.500 9l1 17h13l1-17M13.500 14v7.500M18.500 14v7.500"/></svg>',
  'merchant/zd.png': mark('置顶'),
  'merchant/smrz.png': mark('实名', '#2f8ae5'),
  'merchant/gfrz.png': mark('保证', '#18a058'),
  'videopay.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 88 88"><circle cx="44" cy="44" r="40" fill="#000" fill-opacity=".45"/><path d="M35 27v34l28-17z" fill="#fff"/></svg>',
  'homemakingImg/enterCheck.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><circle cx="48" cy="48" r="46" fill="#fff"/><circle cx="48" cy="48" r="40" fill="#ff5a36"/><path d="M48 30v36M30 48h36" stroke="#fff" stroke-width="7" stroke-linecap="round"/></svg>',
  'homemakingImg/zhiding.png': mark('置顶'),
  'sfcyfc.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 128 128"><g transform="rotate(-18 64 64)" fill="none" stroke="#a3abb8" stroke-width="4"><circle cx="64" cy="64" r="56"/><circle cx="64" cy="64" r="47" stroke-width="2"/><text x="64" y="73" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700" font-size="26" fill="#a3abb8" stroke="none">已发车</text></g></svg>',
  'dating/bd_play_video.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 88 88"><circle cx="44" cy="44" r="40" fill="#000" fill-opacity=".4" stroke="#fff" stroke-width="4"/><path d="M36 28v32l25-16z" fill="#fff"/></svg>'
}

/**
 * Takes the name with its folder, such as `merchant/zd.png`, and matches it exactly, capitals
 * included. A name that is in no table gives `undefined`, which the caller has to handle.
 */
export function drawAddonImage(name: string): string | undefined {
  // Emoji are numbered from 100, so `emoji/103.png` reads entry 3. For any other name the pattern
  // finds nothing, the index becomes `NaN`, and the lookup gives `undefined`, so the tables below
  // get their turn.
  const emoji = emojiIcons[Number(/^emoji\/(\d+)\./.exec(name)?.[1]) - 100]
  // The list holds bare icon names, so the folder and the ending are added here.
  if (emoji) return drawPicture(`icon/${emoji}.svg`, new URLSearchParams())
  // The first two tables hold ready texts, but an entry of `images` is only the name of a picture:
  // `share.png` stands for `icon/party-popper.svg`, which is drawn at each call. The `&&` keeps
  // `drawPicture` from being called without a name.
  return marks[name] ?? grounds[name] ?? (images[name] && drawPicture(images[name], new URLSearchParams()))
}
