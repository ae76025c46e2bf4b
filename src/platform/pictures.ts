/** Marks pictures that didn't come: the stylesheet puts a quiet ground in place of the browser's broken image. */
export function markLostPictures() {
  const mark = ({ type, target }: Event) => {
    if (target instanceof HTMLImageElement) target.toggleAttribute('data-lost', type === 'error')
  }
  // The document, as a picture's load never reaches the window.
  document.addEventListener('error', mark, true)
  document.addEventListener('load', mark, true)
}
