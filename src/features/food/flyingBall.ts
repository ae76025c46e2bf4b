/** Marks the cart icon of a page, where the ball lands. */
export const CART_ICON = 'data-food-cart'

/** Animates a small ball from the tapped element to the cart icon. */
export function flyToCart(from: Element | null | undefined) {
  const page = from?.closest('.page')
  const cart = page?.querySelector(`[${CART_ICON}]`)
  // Without a tapped element, a surrounding page or a cart icon there is no path to draw, so
  // nothing is added to the page.
  if (!from || !page || !cart || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const edge = page.getBoundingClientRect()
  const middle = (element: Element) => {
    const { left, top, width, height } = element.getBoundingClientRect()
    // Subtracting the page's edge turns viewport positions into page positions, and 8 is half the
    // ball's width. An element at left 100, 40 wide, on a page at 20 gives x = 92.
    return { x: left + width / 2 - edge.left - 8, y: top + height / 2 - edge.top - 8 }
  }
  const start = middle(from)
  const end = middle(cart)
  const ball = document.createElement('i')
  Object.assign(ball.style, {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 1000,
    width: '16px',
    height: '16px',
    background: 'var(--accent)',
    borderRadius: '50%',
    pointerEvents: 'none'
  })
  page.append(ball)
  const at = (x: number, y: number, size = 1) => `translate(${x}px, ${y}px) scale(${size})`
  // The ball peaks 40px above the higher end, a third of the way across: x from 30 to 300 passes
  // 120.
  const flight = ball.animate(
    [
      { transform: at(start.x, start.y) },
      { transform: at((start.x * 2 + end.x) / 3, Math.min(start.y, end.y) - 40), offset: 0.35 },
      { transform: at(end.x, end.y, 0.5) }
    ],
    { duration: 450, easing: 'ease-in' }
  )
  // A cancelled flight never finishes, so both events must remove the ball.
  flight.onfinish = flight.oncancel = () => ball.remove()
}
