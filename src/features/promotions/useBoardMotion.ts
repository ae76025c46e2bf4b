import { onBeforeUnmount } from 'vue'

/** Moves a part of a board. The browser draws it by itself, so it stays smooth on a slow phone. */
export function useBoardMotion() {
  let motion: Animation | undefined
  onBeforeUnmount(() => motion?.cancel())

  /** Resolves with whether the movement came to its end: leaving the page ends it early. */
  return function move(element: Element, frames: Keyframe[], timing: KeyframeAnimationOptions): Promise<boolean> {
    // Whoever has scrolled on sees where it ends.
    element.parentElement?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
    motion = element.animate(frames, timing)
    return motion.finished.then(
      () => true,
      () => false
    )
  }
}
