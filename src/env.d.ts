/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly VITE_SITE_ROOT?: string
  readonly VITE_SITE_NUMBER?: string
  readonly VITE_SITE_BASE?: string
  readonly VITE_SITE_ROUTERS?: string
  readonly VITE_STATIC_ORIGIN?: string
  readonly VITE_LOCAL_SERVER?: string
}
