import { ref } from 'vue'
import { findArea } from '@/app/area'
import type { District } from '@/app/records'
import { settings } from '@/app/settings'
import { isSame, type Id } from '@/app/wire'
import { getStored } from '@/platform/storage'
import type { ColumnEntry } from './FilterColumn.vue'
import type { FilterPanel, PanelHost } from './listFilter'
import { placeLevels, placeOfArea, type FilterPlace } from './places'
import { currentCity } from './selectInfo'

const placeEntries = (list: readonly District[], on: Id | undefined, choose: (id: Id) => void): ColumnEntry[] =>
  list.map(({ id, name }) => ({ key: id, label: name, on: isSame(id, on), choose: () => choose(id) }))

/** The current city and its districts. */
export function useCityPanel(
  { filter, choose }: PanelHost,
  /** `everywhere` adds the option "all areas". `ofAgency` uses the agency's own area for "the whole city". */
  { everywhere, ofAgency }: { everywhere: boolean; ofAgency: boolean }
) {
  const finding = ref(false)
  const isEverywhere = () => everywhere && filter.value.area === ''

  function readChoice() {
    const city = currentCity(settings.regions, settings.area)
    const whole = ofAgency ? (settings.area.areaid ?? '') : (city?.id ?? '')
    const { area } = filter.value
    return { city, whole, district: isSame(whole, area) ? undefined : city?.list.find(({ id }) => isSame(id, area)) }
  }

  const panel: FilterPanel = {
    /** A user who came by a link may have no city yet. */
    open() {
      if (finding.value || readChoice().city) return
      finding.value = true
      findArea(getStored('agencyData'), '', '', undefined, () => (finding.value = false))
    },
    chosen: () => (isEverywhere() ? '全部' : (readChoice().district?.name ?? '')),
    columns() {
      const { city, whole, district } = readChoice()
      if (!city) return []
      const all: ColumnEntry = { key: 'all', label: '全部', on: isEverywhere(), choose: () => choose({ area: '' }) }
      const ofCity: ColumnEntry = {
        key: city.id,
        label: city.name,
        on: !isEverywhere(),
        // After "all areas", the panel stays open so that the user can also choose a district.
        choose: () => choose({ area: whole }, isEverywhere())
      }
      const districts = placeEntries(city.list, district?.id, area => choose({ area }))
      return [everywhere ? [all, ofCity] : [ofCity], ...(isEverywhere() ? [] : [districts])]
    }
  }
  return { ...panel, finding }
}

/** All provinces, cities and districts. */
export function useRegionPanel({ filter, choose }: PanelHost): FilterPanel {
  /** The province or city that is open in the panel but not applied yet. */
  const visited = ref<FilterPlace>()
  const chosenPlace = () => placeOfArea(settings.regions, filter.value.area)
  return {
    open: () => (visited.value = undefined),
    chosen: () => placeLevels(settings.regions, chosenPlace()).name,
    columns() {
      const { province = '', city, area } = visited.value ?? chosenPlace()
      const shown = { province: province || (settings.regions[0]?.id ?? ''), city, area }
      const { cities, districts } = placeLevels(settings.regions, shown)
      return [
        placeEntries(settings.regions, shown.province, id => (visited.value = { province: id, city: '', area: '' })),
        placeEntries(cities, city, id => {
          visited.value = { province: shown.province, city: id, area: '' }
          if (!placeLevels(settings.regions, visited.value).districts.length) choose({ area: id })
        }),
        placeEntries(districts, area, id => choose({ area: id }))
      ]
    }
  }
}
