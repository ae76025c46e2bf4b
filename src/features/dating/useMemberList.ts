import { ref } from 'vue'
import type { Answer } from '@/app/request'
import type { Id } from '@/app/wire'
import { usePagedList } from '@/composables/usePagedList'
import type { MemberList } from './actions'
import type { DatingMember } from './members'

type Members = MemberList | readonly DatingMember[]

/** A paged list of members, as returned by `homeList`. `university` selects the texts on the cards. */
export function useMemberList(ask: (page: number) => Promise<Answer<Members> | undefined>) {
  const university = ref<Id>()
  const members = usePagedList<DatingMember, Members>(ask, {
    read(data) {
      // With `matchmaker_id`, the response is a bare list.
      const found = (['list', 'total'].some(key => key in Object(data)) ? data : { list: data }) as MemberList
      university.value = found.university
      return found
    }
  })
  return { ...members, university }
}
