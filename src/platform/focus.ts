import type { PopupInstance } from 'vant'
import { unref, useTemplateRef, watchPostEffect } from 'vue'

/**
 * Keeps the keyboard and screen readers inside the top layer: a page, a sheet on a page, or a modal above all pages.
 * Everything else is inert. When the top layer closes, the focus returns to the last used element of the layer below.
 */
const layers = new Set<HTMLElement>()
/** In each layer, the element that was tapped or focused last. Safari doesn't focus buttons that are tapped. */
const lastUsed = new WeakMap<HTMLElement, Element>()
/** Sheets that `focusStart` labelled. They get a new label each time they open. */
const labelled = new WeakSet<HTMLElement>()
const inertElements = new Set<HTMLElement>()
let top: HTMLElement | undefined
let waiting = false

/** Registers an open layer. Call the returned function when the layer closes. */
export function openLayer(layer: HTMLElement): () => void {
  layers.add(layer)
  // A reopened sheet starts again at its beginning. A page continues where the user was.
  if (!layer.matches('.page')) lastUsed.delete(layer)
  if (labelled.delete(layer)) layer.ariaLabel = null
  updateFocusSoon()
  return () => {
    layers.delete(layer)
    updateFocusSoon()
  }
}

/** Registers a layer while `find` returns its element. */
export const useLayer = (find: () => HTMLElement | false | undefined) =>
  watchPostEffect(onCleanup => {
    const layer = find()
    if (layer) onCleanup(openLayer(layer))
  })

/** Registers the component's `<van-popup ref="popup">` as a layer while `isOpen` returns a truthy value. */
export function usePopupLayer(isOpen: () => unknown = () => true) {
  const popup = useTemplateRef<PopupInstance>('popup')
  useLayer(() => !!isOpen() && unref(popup.value?.popupRef))
}

/**
 * Waits until everything that follows a tap has rendered: one sheet often closes when the next one opens, and the button that asked
 * a question is disabled until the answer has been handled.
 */
function updateFocusSoon() {
  if (waiting) return
  waiting = true
  setTimeout(() => {
    waiting = false
    updateFocus()
  })
}

/** The page or sheet that contains an element. */
const layerOf = (element: Element | null) => element?.closest('.page, [role="dialog"]')

const heightOf = (element: Element) => Number(getComputedStyle(element).zIndex) || 0

/** Whether a layer covers another one. Layers outside of pages cover all pages with their sheets. */
function covers(layer: HTMLElement, other: HTMLElement) {
  if (layer.contains(other) || other.contains(layer)) return other.contains(layer)
  const outside = [layer, other].map(element => !element.closest('.page'))
  if (outside[0] !== outside[1]) return outside[0]!
  const difference = heightOf(layer) - heightOf(other)
  return difference ? difference > 0 : !!(other.compareDocumentPosition(layer) & Node.DOCUMENT_POSITION_FOLLOWING)
}

function updateFocus() {
  for (const element of inertElements) element.inert = false
  inertElements.clear()
  const before = top
  // Skips covered pages, which are inert, and the sheets in them.
  top = [...layers].filter(layer => layer.isConnected && !layer.closest('[inert]')).sort((a, b) => (covers(a, b) ? -1 : 1))[0]
  if (!top) return
  if (!top.matches('.page')) makeRestInert(top)
  // When the app starts, the browser places the focus.
  if (!before || layerOf(document.activeElement) === top) return
  const used = lastUsed.get(top)
  if (!used || !focusNear(used, top)) focusStart(top, before && lastUsed.get(before))
}

function makeRestInert(layer: HTMLElement) {
  const ground = layer.closest('.page') ?? document.querySelector('#frame')
  if (!ground) return
  // Bars that lie above a sheet, such as the bar of a cart, belong to the sheet.
  const above = [...ground.querySelectorAll('.bottom-bar, .drag-button')].filter(element => heightOf(element) > heightOf(layer))
  const reachable = [layer, ...above, document.querySelector('#frame > [role="status"]')]
  const makeInert = (parent: Element) => {
    for (const child of parent.children) {
      if (reachable.includes(child) || child.matches('.van-overlay') || !(child instanceof HTMLElement) || child.inert) continue
      if (reachable.some(element => element && child.contains(element))) makeInert(child)
      else {
        child.inert = true
        inertElements.add(child)
      }
    }
  }
  makeInert(ground)
}

const OPENS_KEYBOARD = 'input:not([type="checkbox"], [type="radio"], [readonly]), textarea, [contenteditable]'

/** Focuses an element without scrolling. Also works for elements that can't normally be focused. */
export function focusQuietly(element: HTMLElement): boolean {
  if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
    element.tabIndex = -1
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true })
  }
  element.focus({ preventScroll: true })
  return document.activeElement === element
}

/** Focuses an element or its nearest focusable ancestor, but no text field, so that the phone's keyboard stays closed. */
function focusNear(element: Element, layer: HTMLElement): boolean {
  for (let near: Element | null = element; near && near !== layer; near = near.parentElement)
    if (near instanceof HTMLElement && !near.matches(OPENS_KEYBOARD) && focusQuietly(near)) return true
  return false
}

/** Focuses the heading of a page, or a sheet itself, labelled with its heading or the button that opened it. */
function focusStart(layer: HTMLElement, opener?: Element) {
  if (layer.matches('.page')) return void focusQuietly(layer.querySelector<HTMLElement>('.page-bar h1') ?? layer)
  if (!layer.hasAttribute('aria-label')) {
    const heading = layer.querySelector('h1, h2, h3')
    layer.ariaLabel = heading?.textContent ?? opener?.ariaLabel ?? opener?.textContent ?? null
    labelled.add(layer)
  }
  focusQuietly(layer)
}

function remember({ target }: Event) {
  if (top && target instanceof Element && layerOf(target) === top)
    lastUsed.set(top, target.closest('a[href], button, [tabindex]:not([tabindex="-1"], [role="dialog"])') ?? target)
}
for (const event of ['click', 'focusin']) document.addEventListener(event, remember, { capture: true })
