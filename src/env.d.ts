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
  /** Map service: addresses of its two look-ups, and its key. Without them the platform server tells the places. */
  readonly VITE_MAP_GEOCODER?: string
  readonly VITE_MAP_SUGGESTION?: string
  readonly VITE_MAP_KEY?: string
  /** Map pictures, with {z}, {x} and {y} in their address, and whom to credit. Without them the app draws a plain map. */
  readonly VITE_MAP_TILES?: string
  readonly VITE_MAP_CREDIT?: string
  /** Where maps start when no position is known: latitude,longitude. */
  readonly VITE_MAP_CENTRE?: string
}
