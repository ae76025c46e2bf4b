/**
 * Draws the couriers' logos as SVG text, a short white name on a rounded square in the given
 * colour, and files them by picture path. Both arguments go into the markup unescaped, so they
 * must not contain characters such as < or quotes.
 */
const sign = (text: string, colour: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><rect width="80" height="80" rx="16" fill="${colour}"/><text x="40" y="49" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700" font-size="25" fill="#fff">${text}</text></svg>`

/** Logos of the couriers. */
export const courierImages: Record<string, string> = {
  'expressdelivery/CNSD.png': sign('菜鸟', '#2f7ee6'),
  'expressdelivery/DB.png': sign('德邦', '#2b3f8c'),
  'expressdelivery/JD.png': sign('京东', '#d9362b'),
  'expressdelivery/jitu.png': sign('极兔', '#e0403a'),
  'expressdelivery/STO.png': sign('申通', '#e9731c'),
  'expressdelivery/YUTO.png': sign('圆通', '#6d3f9c'),
  'expressdelivery/yunda.png': sign('韵达', '#d79a1e'),
  'expressdelivery/ZTO.png': sign('ZTO', '#2a7fc1'),
  'expressdelivery/SUF.png': sign('SF', '#2b2b2b')
}
