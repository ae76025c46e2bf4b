/** Pictures of the daily sign-in. */
export const signInImages = {
  'record_bg.jpg':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 300" preserveAspectRatio="xMidYMid slice"><defs><linearGradient id="a" x2="1" y2="1"><stop stop-color="#ff9a5c"/><stop offset="1" stop-color="#f2513c"/></linearGradient></defs><rect width="750" height="300" fill="url(#a)"/><g fill="#fff" opacity=".09"><circle cx="680" cy="30" r="170"/><circle cx="60" cy="290" r="140"/><circle cx="400" cy="-40" r="90"/></g></svg>'
}

/**
 * Maps PNG names to the paths of SVG drawings. The key is only the requested name, so don't infer
 * the format of the picture from its ending.
 */
export const signInIcons = {
  'gift-fill.png': 'icon/wrapped-gift.svg',
  'sign_success.png': 'icon/party-popper.svg'
}
