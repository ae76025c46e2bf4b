/*
 * Maps picture names to SVG markup, so the text behind a name ending in .png is a drawing and not
 * PNG data. The line icons are built by one shared wrapper from two path fragments each, while the
 * lake and the crown are complete drawings. The membership card's ground is taken over from
 * another record; the exclamation mark there only quiets the type checker, so a renamed key would
 * leave that picture undefined.
 */
import { memberGrounds } from './memberCardImages'

/** The lake in the evening. Dark and even, because white text lies on it. */
const lake = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 420" preserveAspectRatio="xMidYMax slice">
<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="#f2582f"/><stop offset=".62" stop-color="#ff8a56"/><stop offset="1" stop-color="#ffb37f"/></linearGradient>
<linearGradient id="w" x2="0" y2="1"><stop stop-color="#f4744a"/><stop offset="1" stop-color="#e2512d"/></linearGradient></defs>
<rect width="750" height="420" fill="url(#s)"/><circle cx="590" cy="150" r="120" fill="#fff" opacity=".08"/><circle cx="590" cy="150" r="64" fill="#ffe2b8" opacity=".28"/>
<g transform="translate(0 -44)"><path d="M0 246C90 190 150 214 232 222S372 160 462 196s150 8 288 34v90H0z" fill="#ee6a42" opacity=".6"/>
<path d="M0 262c120-34 190-12 300-8s150-40 250-30 120 30 200 24v80H0z" fill="#dd5330" opacity=".65"/>
<g fill="#b93c1c" opacity=".7"><path d="M664 238h36l-3-20h-30zM662 218h40l-7-8h-26zM668 210h28l-2-16h-24zM664 194h36l-7-8h-22zM671 186h22l-2-13h-18zM668 173h28l-12-14h-4zM680.500 160h3v-14h-3z"/></g></g>
<rect y="218" width="750" height="202" fill="url(#w)"/>
</svg>`

/**
 * Both fragments go into the markup unescaped, so they must be well-formed SVG for a 48 by 48
 * canvas. The accent group overrides only the stroke colour and inherits width, round caps and the
 * missing fill. The round caps are what make dots possible: a path of length 0.1 with a stroke
 * width of 5 shows as a dot about 5 units wide, and with flat caps it would nearly vanish.
 */
const line = (drawing: string, accent: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" fill="none" stroke="#1f2329" stroke-width="2.800" stroke-linecap="round" stroke-linejoin="round">${drawing}<g stroke="#ff5a36">${accent}</g></svg>`

/** Pictures of the user centre, by file name. */
export const memberCentre: Record<string, string> = {
  'userCenter/lake.png': lake,
  'merchant/memberCard.png': memberGrounds['UserInfoBg.png']!,
  'merchant/member.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path d="M7 15l9 8 8-13 8 13 9-8-4 22H11z" fill="#e9c48b" stroke="#e9c48b" stroke-width="3" stroke-linejoin="round"/><path d="M19 29l5 4 5-4" fill="none" stroke="#3a2a22" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/></svg>',
  'merchant/paymentNo.png': line(
    '<path d="M37 16v-4a3 3 0 0 0-3-3H11a5 5 0 0 0 0 10h27a3 3 0 0 1 3 3v15a3 3 0 0 1-3 3H11a5 5 0 0 1-5-5V14"/>',
    '<path d="M33 29.500h.1" stroke-width="5"/>'
  ),
  'merchant/useNo.png': line(
    '<path d="M6 14a3 3 0 0 1 3-3h30a3 3 0 0 1 3 3v5a5 5 0 0 0 0 10v5a3 3 0 0 1-3 3H9a3 3 0 0 1-3-3v-5a5 5 0 0 0 0-10z"/>',
    '<path d="M18 20h12M18 28h7"/>'
  ),
  'merchant/dsh.png': line(
    '<path d="M10 35H7a2 2 0 0 1-2-2V13a2 2 0 0 1 2-2h20a2 2 0 0 1 2 2v22H20M29 19h7l7 8v8h-3M30 35h-1"/>',
    '<circle cx="15" cy="35" r="4.500"/><circle cx="35" cy="35" r="4.500"/>'
  ),
  'merchant/evaluateNo.png': line(
    '<path d="M10 9h28a4 4 0 0 1 4 4v19a4 4 0 0 1-4 4H26l-8 6v-6h-8a4 4 0 0 1-4-4V13a4 4 0 0 1 4-4z"/>',
    '<path d="M17 22.500h.1M24 22.500h.1M31 22.500h.1" stroke-width="4.500"/>'
  ),
  'merchant/refunNo.png': line(
    '<path d="M8 17A18 18 0 1 1 6 26M8 7v10h10"/>',
    '<path d="M18.500 17l5.500 7 5.500-7M24 24v10M19 26.500h10"/>'
  )
}
