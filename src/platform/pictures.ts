/** Marks pictures that can't be loaded, so that the stylesheet can hide the browser's broken-image icon. */
export function markBrokenPictures() {
  const mark = ({ type, target }: Event) => {
    if (target instanceof HTMLImageElement) target.toggleAttribute('data-lost', type === 'error')
  }
  // Listens on the document, because `load` events of pictures don't reach the window.
  document.addEventListener('error', mark, true)
  document.addEventListener('load', mark, true)
}
