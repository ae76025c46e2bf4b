import { onScopeDispose } from 'vue'
import { events, type AppEvents } from '@/app/events'

/** Listens to an event until the page or component is destroyed: `useEvent('loggedIn', detail.reload)`. */
export function useEvent<Name extends keyof AppEvents>(name: Name, listener: (payload: AppEvents[Name]) => unknown) {
  events.on(name, listener)
  onScopeDispose(() => events.off(name, listener))
}
