/*
 * Loads what the publishing form of a home needs, keeps the user's input as a draft, and submits
 * it. The options, communities and stored listing load together into one record, which a watcher
 * puts into the form. The fee loads separately when the page is shown, as it applies to new
 * listings only. `publish` checks the form, asks for any confirmations and makes sure the fee is
 * known, then leaves the sending and paying to `send` from `usePublishing`. Any step that fails or
 * is declined ends the attempt before something is sent.
 */
import { computed, reactive, ref, watch } from 'vue'
import { confirmed } from '@/app/feedback'
import { openPage } from '@/app/links'
import { big } from '@/app/money'
import { ask } from '@/app/request'
import { settings } from '@/app/settings'
import { isGiven, listOf, type Id } from '@/app/wire'
import { showFirstError } from '@/components/form/faults'
import { confirmPoint } from '@/composables/addressPoint'
import { useFormDraft } from '@/composables/useFormDraft'
import { usePage } from '@/composables/usePage'
import { usePublishing } from '@/composables/usePublishing'
import { useRecord } from '@/composables/useRecord'
import { useSubmitOnce } from '@/composables/useSubmitOnce'
import { orderOf } from '@/links/cashier'
import { showToast } from '@/platform/dialogs'
import { houseKinds, inEuros, kindOf, type HouseKind } from './houses'
import { isUnpaid, type ManagedHouse } from './management'
import { houseFault, houseFields, houseForm, type EditedListing, type HouseOptions } from './publishing'

/** Query of the publishing pages. `reltype` 1 publishes as a private person, 2 as an agency. `id` edits a listing. */
interface HousePublishQuery {
  reltype?: string
  /**
   * The store's id comes from `adhsid`, or from `ids` if that is missing or empty.
   */
  adhsid?: string
  ids?: string
  id?: string
}

/**
 * The same action creates and edits a listing: an edit differs by the id in its fields.
 */
const releases = {
  1: '&p=house&do=releaseNewHouse',
  2: '&p=house&do=releaseOldHouse',
  3: '&p=house&do=releaseRenting'
} as const

const labelTypes = { 1: 13, 2: 12, 3: 10 } as const

/** Loads the form's options. The response that holds the building types differs by kind. */
async function loadOptions(kind: HouseKind): Promise<HouseOptions | undefined> {
  const isNew = kind === houseKinds.new
  const load = (type: 4 | 9 | 10 | 12 | 13) => ask('&p=house&do=labelList', { type }, { needsData: true })
  // New homes skip type 9, so their `facilities` stay undefined. That is why the check below
  // tolerates the missing answer for them alone.
  const answers = await Promise.all([load(4), load(labelTypes[kind]), isNew ? undefined : load(9)])
  const [decorations, labels, facilities] = answers.map(answer => answer?.data)
  if (!decorations || !labels || !(isNew || facilities)) return undefined
  // For kind 3, the building types come from the answer to type 9, for kind 2 from type 12 and for
  // kind 1 from type 4.
  return {
    buildings: listOf({ 1: decorations, 2: labels, 3: facilities }[kind]?.construction),
    decorations: listOf(isNew ? decorations.decoration : decorations.label),
    labels: listOf(labels.label),
    facilities: listOf(facilities?.label)
  }
}

/** Publishes or edits a home of any kind. */
export function usePublish(kind: HouseKind) {
  const { query, onShow, setTitle } = usePage<HousePublishQuery>()
  const { id, reltype: releasetype } = query
  const storeid = query.adhsid || query.ids
  if (id) setTitle('编辑房源')

  const loaded = useRecord(async () => {
    const [options, communities, stored] = await Promise.all([
      loadOptions(kind),
      ask('&p=house&do=apartmentList', { page: 1, name: '' }, { needsData: true }),
      id ? ask('&p=house&do=houseInfo', { house_id: id, type: kind, editflag: 1 }, { needsData: true }) : undefined
    ])
    const listing = stored?.data as EditedListing | undefined
    // If the listing failed to load, an empty form must not overwrite it.
    if (!options || !communities || (id && !listing?.house)) return undefined
    // A `hidevillage` of 1 gives false. If the field is missing, `Number` returns NaN, the
    // comparison fails and communities are offered.
    return { data: { options, hasCommunities: !(Number(communities.data.hidevillage) > 0), listing } }
  })

  const form = reactive(houseForm(kind))
  // The key separates drafts by kind, listing and store: 'house-3-5' for editing listing 5,
  // 'house-3-new-12' for a new one of store 12. The community, region, address and coordinates
  // describe one place, so they form one group.
  const draft = useFormDraft(`house-${kind}-${id ?? `new-${storeid ?? ''}`}`, form, {
    isStored: !!id,
    whole: [['community', 'region', 'address', 'lat', 'lng'], ['cover']]
  })
  watch(loaded.record, record => record && draft.load(houseForm(kind, record.options, record.listing)))

  // Visitors can reach private sellers only by phone, so the member's own number is the default. It is filled in only once, because the
  // user may delete it.
  const isPrivate = !id && kind !== houseKinds.new && releasetype !== '2'
  // The source is a boolean, so refreshing the member's record while it stays true doesn't run the
  // callback again. `||=` leaves text that is already in the form.
  watch(
    () => isPrivate && !draft.hadInput && !!loaded.record.value && isGiven(settings.user.mid),
    isKnown => {
      if (!isKnown) return
      form.name ||= settings.user.nickname ?? ''
      form.mobile ||= settings.user.truemobile ?? ''
    }
  )

  const fee = useRecord(
    () => ask('&p=house&do=getPrice', { type: kind, ...(kind !== houseKinds.new && { releasetype: releasetype ?? '' }) }, { quiet: true }),
    { now: false }
  )
  onShow(() => {
    // Loads the listing after the user has logged in.
    if (loaded.missing.value) void loaded.reload()
    // The fee of a new home is loaded until it is known. For other kinds it is loaded again
    // whenever the page is shown.
    if (!id && (kind !== houseKinds.new || !fee.record.value)) void fee.reload()
  })

  const { unpaid, publish: send } = usePublishing(draft, {
    what: '房源',
    place: '房产管理',
    look: () =>
      openPage('pages/subPages2/houseproperty/secondeman/secondeman', { typecu: kind, newtype: storeid ? 1 : 0, ids: storeid ?? '' }),
    id,
    fee: { plugin: 'house' },
    // `publish` is declared further down, which works because it is read only when this function
    // is called. The explicit return type keeps TypeScript from inferring the types of the two in
    // a circle.
    again: (): void => void publish(),
    own: {
      // Uses the same store fields as the page opened by `look`, so both refer to the same set of
      // listings.
      list: page => ask(kindOf(kind).list, { storeid: storeid ?? '', newtype: storeid ? 1 : 0, is_mine: 1, page }, { quiet: true }),
      read: (house: ManagedHouse) => ({ id: house.id, isUnpaid: isUnpaid(house), orderid: house.orderid })
    },
    order: async id => (await ask('&p=house&do=createOrder', { id, type: kind }, { needsData: orderOf }))?.data.orderid
  })

  const uploading = ref(false)
  /** The user has agreed to publish without a number. Retries don't ask again. */
  let agreesWithoutNumber = false
  const { busy, run: publish } = useSubmitOnce(async () => {
    const fault = () => {
      if (uploading.value) return { text: '视频还在上传，请稍等', field: 'video' }
      const { hasCommunities, listing } = loaded.record.value!
      return houseFault(kind, form, hasCommunities, listing?.house?.mobile)
    }
    const isFaulty = () => showFirstError(fault)
    // Everything below relies on a loaded record and a form without faults, so it has to come
    // after this step. The record is read from `loaded` again afterwards.
    if (!(await draft.renew(loaded, isFaulty))) return undefined
    const { options, hasCommunities } = loaded.record.value!
    // `||=` stores the consent, so the dialog is skipped once the user has agreed. A refusal
    // leaves it false, and the next attempt asks again.
    if (isPrivate && !form.mobile && !(agreesWithoutNumber ||= await confirmed('没有填写联系方式，看房的人无法联系您。仍要发布吗？')))
      return undefined
    if (!(await confirmPoint(form))) return undefined
    // A last try for when loading on show failed. Without the price it would be unknown whether
    // the listing needs an order.
    if (!id && !fee.record.value) await fee.reload()
    if (!id && !fee.record.value) return void showToast('没有查到发布费用，请稍后再试')

    // A price of '10' gives true, '0' gives false. For an edit, `!id` ends the expression before
    // the fee is read, which may be missing then.
    const costs = !id && big(fee.record.value!.price).gt(0)
    // The parameter hides the outer `id`. `fieldsOf()` leaves the id out, while the request below
    // includes the `known` one.
    const fieldsOf = (id?: Id) => houseFields(kind, form, { options, hasCommunities, id, releasetype, storeid })
    const done = await send(fieldsOf(), async (known, options) => {
      // A new listing needs data in the response, because its id is required to create the order.
      // An edit already has its id.
      const released = await ask(releases[kind], fieldsOf(known), { needsData: !known, ...options })
      // An `orderid` of undefined means that an order must still be created, 0 that there is
      // nothing to pay.
      return released && { id: released.data?.id, orderid: costs ? undefined : 0 }
    })
    return done?.told
  })

  const price = computed(() => fee.record.value?.price)
  return {
    loaded,
    form,
    uploading,
    busy,
    publish,
    isSaved: computed(() => !!unpaid.value),
    /** Currency of all amounts except the fee. */
    currency: computed(() => (inEuros(settings.text.moneytype) ? '欧元' : '元')),
    /** Label of the submit button. */
    action: computed(() => (id ? '确认修改' : `发布信息${big(price.value).gt(0) ? `(${price.value})元` : ''}`))
  }
}
export type Publishing = ReturnType<typeof usePublish>
