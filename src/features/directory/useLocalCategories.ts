import { computed, watch } from 'vue'
import { ask } from '@/app/request'
import { settings } from '@/app/settings'
import { currentCity } from '@/components/filter/selectInfo'
import { useRecord } from '@/composables/useRecord'
import { categoriesOf } from './listings'

/** The business categories of the current city. They reload if the city changes, which happens late after opening a shared link. */
export function useLocalCategories() {
  const region = computed(() => {
    const city = currentCity(settings.regions, settings.area)?.id ?? settings.area.areaid ?? ''
    const province = settings.regions.find(({ area = [] }) => area.some(({ id }) => id === city))
    return { provinceid: province?.id ?? '', areaid: city, distid: '' }
  })
  const categories = useRecord(() => ask('&p=yellowpage&do=area2cate', region.value), { read: categoriesOf })
  watch(() => region.value.areaid, categories.reload)
  return categories
}
