/** The phone frame: the whole window on a phone, a centred column on a desktop. */
const phoneFrame = () => document.querySelector<HTMLElement>('#frame')
export const windowWidth = () => phoneFrame()?.clientWidth || Math.min(innerWidth, 480)
export const windowHeight = () => phoneFrame()?.clientHeight || innerHeight
/** A length of the designer's layout, 750 to the width, for styles that come from the server. */
export const rpx = (length: number | string | undefined) => `${+((Number(length) || 0) / 7.5).toFixed(4)}cqw`
