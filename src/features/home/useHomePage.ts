import { ref, shallowRef } from 'vue'
import { findArea, positionFields } from '@/app/area'
import { openPage } from '@/app/links'
import { withRetry } from '@/app/outages'
import { ask } from '@/app/request'
import { settings } from '@/app/settings'
import { isOn, listOf, type Id } from '@/app/wire'
import { isPersonal, pageBlocks, prepareBlock, type DiyBlock, type DiyPageRecord, type TopAdvert } from '@/features/designed/diyPage'
import { withoutNotice } from '@/platform/code'
import { getStored, setStored } from '@/platform/storage'
import { loadPageFiles } from '@/routes'
import { AHEAD, blockQuestion, pageQuestion, type Here } from './questions'

/** The home page as it was last shown, blocks by their keys. */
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

/** Loads the area's home page. Who comes back sees it at once as it was, until the new one is there. */
export function useHomePage() {
  const record = shallowRef<DiyPageRecord>({})
  const adverts = shallowRef<TopAdvert[]>([])
  const blocks = shallowRef<DiyBlock[]>([])
  /** True once the page shows itself; a reload never hides it again. */
  const revealed = ref(false)
  /** All blocks are there. */
  const whole = ref(false)
  const failed = ref(false)
  /** It failed because no answer came. */
  const outage = ref(false)
  /** What the server said when it refused. */
  const refusal = ref('')
  /** Rises when the user has asked for a fresh page: its lists then start anew. */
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

  /** What is shown stays until all of it can be replaced. It is done when the page itself has come; its blocks follow. */
  async function load({ fresh = false } = {}) {
    const mine = ++round
    const isCurrent = () => mine === round
    failed.value = outage.value = false
    refusal.value = ''
    const here = positionFields()
    // Until something is shown, the page itself says that nothing came.
    const asking: typeof withRetry = revealed.value
      ? run => run()
      : run =>
          withRetry(
            run,
            () => (outage.value = true),
            message => (refusal.value = message)
          )
    const found = await findPage(here, asking)
    if (!isCurrent()) return
    if (!found) {
      failed.value = !blocks.value.length
      // No more blocks are on their way.
      whole.value = true
      return
    }
    const { aid, page } = found
    if (isOn(page.newpage1699)) return openPage('pagesA/HomePageCustomization/HomePageCustomization', {}, 'rediRect')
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
      if (blocks.value.length) keep(aid)
      // The next tap need not wait for it.
      withoutNotice(loadPageFiles()).catch(() => {})
    })

    async function loadAll(aid: Id) {
      const answer = await ask('&do=HomePage', { aid, ...here }, { needsData: true })
      return new Map(answer ? pageBlocks(answer.data).map((block, index) => [String(index), block]) : shown)
    }

    /** Blocks come in their order, and the page shows itself after the third. One that fails leaves a gap, or its old copy. */
    async function loadOneByOne(keys: string[]) {
      const inPlace = blocks.value.length > 0
      const arrived = new Map<string, DiyBlock>()
      const asked: ReturnType<typeof askBlock>[] = []
      for (const [index, key] of keys.entries()) {
        if (keys.length <= 3 || index === 3) revealed.value = true
        while (asked.length < Math.min(keys.length, index + AHEAD)) asked.push(askBlock(keys[asked.length]!, here))
        const answer = await asked[index]
        if (!isCurrent()) return
        const block = answer ? answer.data.id && prepareBlock(answer.data) : shown.get(key)
        if (block) arrived.set(key, block)
        if (!inPlace) blocks.value = [...arrived.values()]
      }
      return arrived
    }
  }

  /** What has not changed stays as it is drawn. */
  function show(arrived: Map<string, DiyBlock>) {
    for (const [key, block] of arrived) {
      const old = shown.get(key)
      if (old && JSON.stringify(old) === JSON.stringify(block)) arrived.set(key, old)
    }
    shown = arrived
    blocks.value = [...shown.values()]
  }

  const keep = (aid: Id) =>
    setStored('lastHome', {
      aid,
      page: record.value,
      adverts: adverts.value,
      blocks: [...shown].filter(([, block]) => !isPersonal(block))
    })

  return { record, adverts, blocks, revealed, whole, failed, outage, refusal, edition, load }
}

const askBlock = (key: string, here: Here) => ask(...blockQuestion(key, here), { quiet: true, needsData: true })

/** The page of the area that serves the user. With an area known from before, both are asked for at once. */
async function findPage(here: Here, asking: typeof withRetry) {
  const known = settings.area.aid
  const early = known ? askPage(known, here, asking) : undefined
  const aid = await asking(servedArea)
  if (aid === undefined) return
  const page = await (early && String(known) === String(aid) ? early : askPage(aid, here, asking))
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

async function askPage(aid: Id, here: Here, asking: typeof withRetry) {
  return (await asking(() => ask(...pageQuestion(aid, here), { needsData: true, forGuests: true })))?.data
}
