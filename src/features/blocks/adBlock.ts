import { defineComponent, type PropType } from 'vue'
import { showInterstitial, showRewardedVideo } from '@/platform/ads'
import type { DiyBlock } from '@/features/designed/diyPage'
import { useDiyHost, type DiyHost } from '@/features/designed/diyPages'

/** The ads that a page has already shown. Reloading the page's blocks must not show them again. */
const shownAds = new WeakMap<DiyHost, Set<string>>()

/** Renders nothing. Shows an ad over the page, once per page. */
export default defineComponent({
  props: { block: { type: Object as PropType<DiyBlock<{ unit_id?: string }>>, required: true } },
  setup({ block }) {
    const host = useDiyHost()
    const shown = shownAds.get(host) ?? new Set()
    shownAds.set(host, shown)
    const unit = block.params?.unit_id
    if (unit && !shown.has(unit)) {
      shown.add(unit)
      void (block.id === 'flow2' ? showRewardedVideo : showInterstitial)(unit)
    }
    return () => null
  }
})
