import type { Plugin } from 'vite'

/** Writes version.json beside the app. A running app reads the file to detect a newer build. */
export function versionFile(): Plugin {
  const build = String(Date.now())
  return {
    name: 'tovimo-version',
    config: () => ({ define: { __BUILD__: JSON.stringify(build) } }),
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: 'version.json', source: JSON.stringify({ build }) })
    }
  }
}
