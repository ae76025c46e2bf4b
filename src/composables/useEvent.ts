import { onScopeDispose } from 'vue'
import { events, type AppEvents } from '@/app/events'

/** Hears an event for as long as the page or component lives: `useEvent('loggedIn', detail.reload)`. */
export function useEvent<Name extends keyof AppEvents>(name: Name, hear: (said: AppEvents[Name]) => unknown) {
  events.on(name, hear)
  onScopeDispose(() => events.off(name, hear))
}
