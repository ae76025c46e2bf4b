/** One looping piece of music. `onChange` hears whether it really plays: browsers refuse sound before the first touch. */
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
