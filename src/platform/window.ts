/** The phone frame: the whole window on a phone, a centred column on a desktop. */
const phoneFrame = () => document.querySelector<HTMLElement>('#frame')
export const windowWidth = () => phoneFrame()?.clientWidth || Math.min(innerWidth, 480)
export const windowHeight = () => phoneFrame()?.clientHeight || innerHeight
/** A length of the designer's layout, 750 to the width, for styles that come from the server. */
export const rpx = (length: number | string | undefined) => `${+((Number(length) || 0) / 7.5).toFixed(4)}cqw`

/** A line with fewer characters than this has no room for texts side by side. */
const SHORT_LINE = 18

/** Marks the frame with `large-text` while the reader's text size leaves short lines. `styles/largeText.css` makes room then. */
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
