import { ref, shallowRef } from 'vue'
import { findArea, positionFields, untilOnTop } from '@/app/area'
import { openPage } from '@/app/links'
import { withOwnErrorDisplay } from '@/app/outages'
import { ask } from '@/app/request'
import { settings } from '@/app/settings'
import { isOn, listOf, type Id } from '@/app/wire'
import { isPersonal, pageBlocks, prepareBlock, type DiyBlock, type DiyPageRecord, type TopAdvert } from '@/features/designed/diyPage'
import { withoutErrorNotice } from '@/platform/code'
import { topPage } from '@/platform/pages'
import { getStored, setStored } from '@/platform/storage'
import { loadPageFiles } from '@/routes'
import { PARALLEL_BLOCKS, homeBlockRequest, homePageRequest, type PositionFields } from './questions'

/** The last version of the home page, kept for the next visit. */
interface KeptHome {
  aid: Id | undefined
  page: DiyPageRecord
  adverts: TopAdvert[]
  blocks: [key: string, block: DiyBlock][]
}

declare module '@/platform/storage' {
  interface StoredRecords {
    lastHome: KeptHome
  }
}

/** Loads the area's home page. Shows the version of the last visit until the new one has loaded. */
export function useHomePage() {
  const record = shallowRef<DiyPageRecord>({})
  const adverts = shallowRef<TopAdvert[]>([])
  const blocks = shallowRef<DiyBlock[]>([])
  /** The page is visible. Reloading doesn't hide it again. */
  const revealed = ref(false)
  /** All blocks have loaded. */
  const whole = ref(false)
  const failed = ref(false)
  /** Loading failed because the server didn't respond. */
  const outage = ref(false)
  /** The error message if the server refused the request. */
  const refusal = ref('')
  /** Increases when the user refreshes the page, so that the lists in it start over. */
  const edition = ref(0)

  let shown = new Map<string, DiyBlock>()
  let area = settings.area.aid
  let round = 0

  const kept = getStored('lastHome')
  if (kept?.blocks.length && String(kept.aid) === String(area)) {
    shown = new Map(kept.blocks.map(([key, block]) => [key, prepareBlock(block)]))
    record.value = kept.page
    adverts.value = kept.adverts
    blocks.value = [...shown.values()]
    revealed.value = whole.value = true
  }

  /** Keeps the current blocks until all new ones have loaded. Resolves once the page record has arrived; blocks load afterwards. */
  async function load({ fresh = false } = {}) {
    const mine = ++round
    const host = topPage()
    const isCurrent = () => mine === round
    failed.value = outage.value = false
    refusal.value = ''
    const here = positionFields()
    // While nothing is shown yet, the page displays the error itself.
    const retrying: typeof withOwnErrorDisplay = revealed.value
      ? run => run()
      : run =>
          withOwnErrorDisplay(
            run,
            () => (outage.value = true),
            message => (refusal.value = message)
          )
    const found = await findPage(here, retrying)
    if (!isCurrent()) return
    if (!found) {
      failed.value = !blocks.value.length
      // Stops the loading indicator.
      whole.value = true
      return
    }
    const { aid, page } = found
    if (isOn(page.newpage1699)) {
      await untilOnTop(host)
      return openPage('pagesA/HomePageCustomization/HomePageCustomization', {}, 'rediRect')
    }
    record.value = page.page ?? {}
    adverts.value = listOf(page.adv)
    if (String(aid) !== String(area)) shown = new Map()
    area = aid
    void (isOn(settings.platform.loadtype) ? loadAll(aid) : loadOneByOne(listOf(page.item))).then(arrived => {
      if (!arrived || !isCurrent()) return
      if (fresh) edition.value++
      show(arrived)
      whole.value = revealed.value = true
      failed.value = !blocks.value.length && !!listOf(page.item).length
      if (blocks.value.length) saveForNextVisit(aid)
      // Preloads the code of other pages, so that the next tap opens faster.
      withoutErrorNotice(loadPageFiles()).catch(() => {})
    })

    async function loadAll(aid: Id) {
      const answer = await ask('&do=HomePage', { aid, ...here }, { needsData: true })
      return new Map(answer ? pageBlocks(answer.data).map((block, index) => [String(index), block]) : shown)
    }

    /** Adds the blocks in order, and reveals the page after the third. If a block fails, its former version stays, if there is one. */
    async function loadOneByOne(keys: string[]) {
      const inPlace = blocks.value.length > 0
      const arrived = new Map<string, DiyBlock>()
      const asked: ReturnType<typeof askBlock>[] = []
      for (const [index, key] of keys.entries()) {
        if (keys.length <= 3 || index === 3) revealed.value = true
        while (asked.length < Math.min(keys.length, index + PARALLEL_BLOCKS)) asked.push(askBlock(keys[asked.length]!, here))
        const answer = await asked[index]
        if (!isCurrent()) return
        const block = answer ? answer.data.id && prepareBlock(answer.data) : shown.get(key)
        if (block) arrived.set(key, block)
        if (!inPlace) blocks.value = [...arrived.values()]
      }
      return arrived
    }
  }

  /** Reuses unchanged block objects, so that they aren't drawn again. */
  function show(arrived: Map<string, DiyBlock>) {
    for (const [key, block] of arrived) {
      const old = shown.get(key)
      if (old && JSON.stringify(old) === JSON.stringify(block)) arrived.set(key, old)
    }
    shown = arrived
    blocks.value = [...shown.values()]
  }

  const saveForNextVisit = (aid: Id) =>
    setStored('lastHome', {
      aid,
      page: record.value,
      adverts: adverts.value,
      blocks: [...shown].filter(([, block]) => !isPersonal(block))
    })

  return { record, adverts, blocks, revealed, whole, failed, outage, refusal, edition, load }
}

const askBlock = (key: string, here: PositionFields) => ask(...homeBlockRequest(key, here), { quiet: true, needsData: true })

/** Finds the area of the user and loads its page. If an area is known from before, requests its page at the same time. */
async function findPage(here: PositionFields, retrying: typeof withOwnErrorDisplay) {
  const known = settings.area.aid
  const early = known ? askPage(known, here, retrying) : undefined
  const aid = await retrying(servedArea)
  if (aid === undefined) return
  const page = await (early && String(known) === String(aid) ? early : askPage(aid, here, retrying))
  return page && { aid, page }
}

const servedArea = () =>
  new Promise<Id | undefined>(resolve => {
    findArea(
      getStored('agencyData'),
      '',
      '',
      ({ data }) => resolve(data.aid ?? ''),
      () => resolve(undefined)
    )
  })

async function askPage(aid: Id, here: PositionFields, retrying: typeof withOwnErrorDisplay) {
  return (await retrying(() => ask(...homePageRequest(aid, here), { needsData: true, forGuests: true })))?.data
}
