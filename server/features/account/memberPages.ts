/*
 * Serves a member's page, the list of its visitors and the change of its cover picture. Both reads
 * find the member through `ownerOf`, while the cover can be set only by its own member. Reading
 * the page also reports the visit to `lookAt`.
 */
import type { MemberPageActions } from '@/features/account/memberPageActions'
import { paged, refuse, type Call, type Feature } from '../../feature'
import { storedAddress } from '../../uploads'
import { badgesOf } from '../../world/attestations'
import { marksOf } from '../../world/marks'
import { lookAt, memberOf } from '../../world/people'
import { when } from '../../world/time'
import { postsToShow } from '../posts/posts'

const COVER = '/addons/norvak_velquorin/h5/resource/image/userCenter/lake.png'

export const memberPages: Feature<MemberPageActions> = world => {
  // With a `mid`, guests may read too, because `member()` isn't called. Without one the caller's
  // own page is meant, and `member()` refuses guests.
  const ownerOf = ({ fields, member }: Pick<Call<{ mid?: string }>, 'fields' | 'member'>) => {
    const owner = fields.mid ? memberOf(world, fields.mid) : member()
    if (!owner) throw refuse('这位街坊已经离开了')
    return owner
  }

  return {
    '&p=member&do=mainPageInfo': call => {
      const owner = ownerOf(call)
      const reader = call.visitor()
      // Has to run before the response is built, so that `main_browse` includes this visit.
      // `reader` is undefined for a guest, which never equals the owner, so `useself` is then 0.
      lookAt(world, reader, owner)
      return {
        is_pocket: 1,
        is_store: Number(world.stores.some(({ clerks }) => clerks.some(({ member, role }) => member === owner && role === 1))),
        useself: owner === reader ? '1' : 0,
        thumb: owner.cover ?? COVER,
        isdefault: owner.cover ? 0 : '1',
        avatar: owner.avatar,
        nickname: owner.nickname,
        main_browse: owner.views,
        visitor: marksOf(world, 'visit', owner).length,
        release: postsToShow(world, owner).length,
        attestation: badgesOf(owner),
        createtime: when(owner.joined).slice(0, 10)
      }
    },
    '&p=member&do=visitorList': call =>
      paged(
        marksOf(world, 'visit', ownerOf(call))
          .sort((one, other) => other.at - one.at)
          .map(({ by, at }) => ({ avatar: by.avatar, nickname: by.nickname, update_time: when(at).slice(0, 16) })),
        call.fields
      ),
    '&p=member&do=setMainBgImg': ({ fields, member }) => {
      if (!fields.img) throw refuse('请选择图片')
      member().cover = storedAddress(fields.img)
    }
  }
}
