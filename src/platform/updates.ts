declare const __BUILD__: string

interface UpdateHandlers { ready: (apply: () => void) => void }

/** Asks the web server once whether it holds a newer build than the one that runs. */
export async function checkForUpdate({ ready }: UpdateHandlers) {
  if (import.meta.env.DEV) return
  try {
    const { build } = await (await fetch('./version.json', { cache: 'no-store' })).json()
    if (build && build !== __BUILD__) ready(() => location.reload())
  } catch (error) {
    console.info('no update information', error)
  }
}
