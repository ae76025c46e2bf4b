/// <reference types="vite/client" />

declare module '@vant/touch-emulator'

interface ImportMetaEnv {
  readonly VITE_SITE_ROOT?: string
  readonly VITE_SITE_NUMBER?: string
  readonly VITE_SITE_BASE?: string
  readonly VITE_SITE_ROUTERS?: string
  readonly VITE_STATIC_ORIGIN?: string
  readonly VITE_SERVICE_PAGES?: string
  readonly VITE_PARTNER_KEY?: string
  readonly VITE_LOCAL_SERVER?: string
  /** URLs of the map service for geocoding and for suggestions, and its API key. By default, places come from the platform server. */
  readonly VITE_MAP_GEOCODER?: string
  readonly VITE_MAP_SUGGESTION?: string
  readonly VITE_MAP_KEY?: string
  /** URL of the map tiles, with {z}, {x} and {y}, and their attribution. By default, the app draws a plain map. */
  readonly VITE_MAP_TILES?: string
  readonly VITE_MAP_CREDIT?: string
  /** Centre of maps if no position is known: latitude,longitude. */
  readonly VITE_MAP_CENTRE?: string
}
