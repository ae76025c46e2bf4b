/** Music in a loop. `onChange` gets the actual state, because browsers block sound before the first tap. */
export function createMusic(url: string, onChange: (playing: boolean) => void) {
  const player = new Audio(url)
  player.loop = true
  player.addEventListener('playing', () => onChange(true))
  player.addEventListener('pause', () => onChange(false))
  player.addEventListener('error', () => {
    console.warn('music cannot be played', url)
    onChange(false)
  })
  return {
    play: () => void player.play().catch(() => onChange(false)),
    pause: () => player.pause(),
    stop() {
      player.pause()
      player.removeAttribute('src')
      player.load()
    }
  }
}

/** A short sound. It is preloaded, so that `play` starts without a delay. */
export function createSound(url: string) {
  const player = new Audio(url)
  player.preload = 'auto'
  return {
    play() {
      player.currentTime = 0
      player.play().catch(() => console.warn('sound cannot be played', url))
    },
    stop: () => player.pause(),
    release() {
      player.pause()
      player.removeAttribute('src')
      player.load()
    }
  }
}
