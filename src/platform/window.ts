/** The phone frame: the whole window on a phone, a centred column on a desktop. */
const phoneFrame = () => document.querySelector<HTMLElement>('#frame')
export const windowWidth = () => phoneFrame()?.clientWidth || Math.min(innerWidth, 480)
export const windowHeight = () => phoneFrame()?.clientHeight || innerHeight
/** Converts a length in styles from the server, where 750 is the width of the screen, to a CSS length. */
export const rpx = (length: number | string | undefined) => `${+((Number(length) || 0) / 7.5).toFixed(4)}cqw`

/** If a line has room for fewer characters than this, texts don't fit side by side. */
const SHORT_LINE = 20

/** Sets the class `large-text` on the frame while the user's text size leaves only short lines. See `styles/largeText.css`. */
export function watchTextSize() {
  const frame = phoneFrame()!
  const sample = document.createElement('div')
  sample.className = 'text-sample'
  sample.ariaHidden = 'true'
  sample.textContent = '字'
  document.body.append(sample)
  const observer = new ResizeObserver(() => frame.classList.toggle('large-text', frame.clientWidth < SHORT_LINE * sample.offsetWidth))
  observer.observe(frame)
  observer.observe(sample)
}
