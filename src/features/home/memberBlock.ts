import { watch } from 'vue'
import { getStored } from '@/platform/storage'
import { useDiyHost } from './diyPages'

/** For blocks with a member's own figures, which the server fills in: another session needs the page anew. */
export function useMemberFigures() {
  const host = useDiyHost()
  watch(() => getStored('norvak_user_token'), () => host.changed('goods'))
}
