import { onBeforeUnmount } from 'vue'

/** Animates a part of a game board. Uses the Web Animations API, which stays smooth on slow phones. */
export function useBoardMotion() {
  let motion: Animation | undefined
  onBeforeUnmount(() => motion?.cancel())

  /** Resolves to `false` if the user left the page before the animation finished. */
  return function move(element: Element, frames: Keyframe[], timing: KeyframeAnimationOptions): Promise<boolean> {
    // The user may have scrolled the board out of sight.
    element.parentElement?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
    motion = element.animate(frames, timing)
    return motion.finished.then(
      () => true,
      () => false
    )
  }
}
