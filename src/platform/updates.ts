declare const __BUILD__: string

/** Asks the web server whether it holds a newer build than the one that runs. A reload starts it. */
export async function hasNewBuild(): Promise<boolean> {
  if (import.meta.env.DEV) return false
  try {
    const { build } = await (await fetch('./version.json', { cache: 'no-store' })).json()
    return !!build && build !== __BUILD__
  } catch (error) {
    console.info('no update information', error)
    return false
  }
}
