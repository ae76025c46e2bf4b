/** Drawings for the pages of distributors and salesmen, where the icon set has none. */
export const distributionDrawings: Record<string, string> = {
  'delaer_bg.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 420" preserveAspectRatio="xMidYMid slice"><defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#ff8a5c"/><stop offset="1" stop-color="#e8431f"/></linearGradient></defs><rect width="750" height="420" fill="url(#g)"/><g fill="#fff"><circle cx="690" cy="40" r="170" opacity=".09"/><circle cx="560" cy="330" r="90" opacity=".07"/><circle cx="40" cy="400" r="120" opacity=".06"/></g></svg>',
  'contactway.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 520" preserveAspectRatio="xMidYMid slice"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#ffb08f"/><stop offset="1" stop-color="#f5f6f8"/></linearGradient></defs><rect width="750" height="520" fill="url(#g)"/><circle cx="650" cy="70" r="140" fill="#fff" opacity=".14"/></svg>',
  'titleRight.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 12"><path d="M0 6h38" stroke="#ffc4b3" stroke-width="2" stroke-linecap="round"/><path d="m50 1 5 5-5 5-5-5z" fill="#ff5a36"/></svg>',
  'titleLeft.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 12"><path d="M22 6h38" stroke="#ffc4b3" stroke-width="2" stroke-linecap="round"/><path d="m10 1 5 5-5 5-5-5z" fill="#ff5a36"/></svg>'
}

/**
 * Names an icon file for each listed picture; a value here is a path, where distributionDrawings
 * holds the SVG markup itself. The keys keep the folder and extension of the requested picture, so
 * 'hezuo.jpg' leads to an SVG file although it ends in .jpg. That entry also joins two icon names
 * with a plus sign and has no 'icon/' prefix, so code that reads these values can't assume the
 * prefix. Without a Record annotation TypeScript keeps the exact keys, and a renamed key shows up
 * wherever it is used by name.
 */
export const distributionIcons = {
  'setshop.png': 'icon/shopping-bags.svg',
  'poster2.png': 'icon/framed-picture.svg',
  'promote.png': 'icon/convenience-store.svg',
  'myCar.png': 'icon/taxi.svg',
  'hezuo.jpg': 'handshake+money-bag.svg',
  'houseHomePage.png': 'icon/house.svg',
  'dealer_tool/total.png': 'icon/bar-chart.svg',
  'dealer_tool/rank.png': 'icon/trophy.svg',
  'dealer_tool/help.png': 'icon/open-book.svg',
  'dealer_tool/dealer.png': 'icon/gem-stone.svg',
  'dealer_tool/erweima.png': 'icon/mobile-phone-with-arrow.svg',
  'dealer_tool/tutor.png': 'icon/bust-in-silhouette.svg',
  'dealer_tool/wxcontact.png': 'icon/speech-balloon.svg'
}
