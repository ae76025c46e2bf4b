/*
 * Turns the publishing form into a stored home and takes care of its fee. The three release
 * actions share one function that checks the publisher, the title and the store, converts the
 * fields and then publishes. New homes get a fee from their kind and publisher, while edits keep
 * the old fee and store. If the home ends up unpaid its order is created at once, and createOrder
 * later looks the order up through the same function.
 */
import type { HousePublishActions } from '@/features/housing/publishActions'
import type { HouseKind } from '@/features/housing/houses'
import { communities } from '../../data/communities'
import { constructions, decorations, facilities, houseLabels } from '../../data/houseLabels'
import { refuse, type Call, type Feature, type Fields } from '../../feature'
import { decodedForm, storedAddress } from '../../uploads'
import { houseFee, publishingFee, type HouseForm } from '../../world/houses'
import { ownListing, publish } from '../../world/listings'
import { yuan } from '../../world/money'

const isByAgency = ({ releasetype }: Fields) => Number(releasetype) === 2

/**
 * Lists may arrive as arrays or as objects with index keys: { 0: '3', 1: '5' } gives ['3', '5'].
 * Anything else, null included, gives an empty list.
 */
const listOf = (value: unknown): string[] => (value && typeof value === 'object' ? Object.values(value) : [])
const lists = ['new_ids', 'old_ids', 'renting_ids', 'facilities_ids']
const galleries = ['images', 'matching_images', 'plan_images', 'outdoor_scene_images', 'sand_table_images', 'example_images']
/** Request fields that don't describe the home. */
const notOfTheHome = ['id', 'storeid']
const files = ['cover_image', 'cover_video']

/** Converts the fields of the publishing form to the stored form. */
function formOf(kind: HouseKind, { fields, origin }: { fields: Fields; origin: string }): HouseForm {
  // These two are taken out because they need converting, and only projects store them, further
  // down.
  const { decoration_ids, house_model, ...sent } = fields
  const read = (name: string, value: unknown) => {
    if (lists.includes(name)) return listOf(value)
    if (galleries.includes(name)) return listOf(value).map(storedAddress)
    return files.includes(name) ? storedAddress(String(value)) : value
  }
  const form: Fields = Object.fromEntries(
    Object.entries(sent).flatMap(([name, value]) => (notOfTheHome.includes(name) ? [] : [[name, read(name, value)]]))
  )
  const community = communities.find(({ id }) => id === sent.apartment_id)
  // Later spreads win. The community's region is used only if the form has no area of its own. The
  // community id, kind and title come last, so a kind sent in the request can't replace the one of
  // the called action.
  return {
    ...form,
    ...(community && !form.current_area && community.region),
    ...(kind === 1 && {
      decoration_id: decoration_ids ?? sent.decoration_id,
      house_model: house_model ? decodedForm(house_model, origin) : [],
      // The home's page shows the pictures of all galleries.
      images: galleries.flatMap(name => form[name] ?? [])
    }),
    apartment_id: sent.apartment_id || '0',
    kind,
    title: String(sent.title ?? '')
  }
}

export const housePublishing: Feature<HousePublishActions> = world => {
  const release = (kind: HouseKind) => (call: Pick<Call, 'member' | 'store' | 'origin'> & { fields: Fields }) => {
    const { fields } = call
    const by = call.member({ phone: true })
    // An id of 0 or none means a new home. With an id, the home must belong to this member.
    const before = Number(fields.id) ? ownListing(world, 'house', fields.id, by) : undefined
    if (!fields.title?.trim()) throw refuse('请填写标题')
    // A store is read from the request only for a new home, so an edit can't move a home to
    // another store.
    const store = !before && Number(fields.storeid) ? call.store() : before?.store
    if (!before && isByAgency(fields) && !store) throw refuse('请从店铺的管理页发布中介房源')
    const house = publish(world, 'house', by, formOf(kind, call), {
      id: before?.id,
      fee: before ? before.fee : publishingFee(kind, isByAgency(fields)),
      store
    })
    if (house.state === 'unpaid') houseFee(world, house)
    return { id: house.id }
  }
  return {
    '&p=house&do=labelList': ({ fields }) => {
      // Type 4 returns the decorations twice, under label and decoration. Unknown types get an
      // empty label list.
      const type = Number(fields.type)
      if (type === 4) return { label: decorations, decoration: decorations, construction: constructions }
      const label = { 9: facilities, 10: houseLabels[3], 12: houseLabels[2], 13: houseLabels[1] }[type] ?? []
      return { label, construction: constructions }
    },
    '&p=house&do=getPrice': ({ fields }) => ({ price: yuan(publishingFee(Number(fields.type) as HouseKind, isByAgency(fields))) }),
    '&p=house&do=releaseNewHouse': release(1),
    '&p=house&do=releaseOldHouse': release(2),
    '&p=house&do=releaseRenting': release(3),
    '&p=house&do=createOrder': ({ fields, member }) => ({ orderid: houseFee(world, ownListing(world, 'house', fields.id, member())).id })
  }
}
