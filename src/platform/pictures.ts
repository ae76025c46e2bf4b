/** Marks pictures that didn't come: the stylesheet puts a quiet ground in place of the browser's broken image. */
export function markLostPictures() {
  const mark = ({ type, target }: Event) => {
    if (target instanceof HTMLImageElement) target.toggleAttribute('data-lost', type === 'error')
  }
  addEventListener('error', mark, true)
  addEventListener('load', mark, true)
}
