import type { District, RegionTree } from '@/app/records'
import type { Id } from '@/app/wire'

export const regionLevels = ['province', 'city', 'district'] as const
export type RegionLevel = (typeof regionLevels)[number]

export interface RegionNode extends District {
  children?: RegionNode[]
}

/** One level of a chosen region. To preset a region, an id or a name per level is enough. */
export type PickedRegion = { id?: Id; name?: string }

/** A region from the ids of its levels. Levels that are not chosen are 0, empty or missing. */
export const regionOfIds = (...ids: (PickedRegion['id'] | undefined)[]): PickedRegion[] => ids.filter(Number).map(id => ({ id }))

/** The region tree reduced to some levels. If upper levels are left out, their children form one list. */
export function regionNodes(regions: RegionTree, levels: readonly RegionLevel[]): RegionNode[] {
  const district = ({ id, name }: District): RegionNode => ({ id, name })
  const cities = regions.map(({ area = [] }) => area)
  // Every city has a list of districts, even an empty one: the picker can't handle columns that come and go.
  const withDistricts = (list: (typeof cities)[0]) =>
    list.map(city => ({ ...district(city), ...(levels.includes('district') && { children: (city.dist ?? []).map(district) }) }))
  if (levels.includes('province'))
    return regions.map((province, at) => ({
      ...district(province),
      ...(levels.includes('city') && { children: withDistricts(cities[at]!) })
    }))
  if (levels.includes('city')) return withDistricts(cities.flat())
  return cities.flat().flatMap(city => (city.dist ?? []).map(district))
}

const findMatch = (level: readonly RegionNode[], { id, name }: PickedRegion = {}) =>
  level.find(one => id !== undefined && id !== '' && String(one.id) === String(id)) ?? level.find(one => name && one.name === name)

/** Walks down the tree and collects the chosen nodes. Stops when `choose` returns nothing. */
function walk(nodes: readonly RegionNode[], choose: (level: readonly RegionNode[], depth: number) => RegionNode | undefined): District[] {
  const found: District[] = []
  for (let level: readonly RegionNode[] | undefined = nodes; level?.length;) {
    const node = choose(level, found.length)
    if (!node) break
    found.push({ id: node.id, name: node.name })
    level = node.children
  }
  return found
}

/** Finds the preset regions by id or name. Levels without a match use their first region. */
export const findRegion = (nodes: readonly RegionNode[], wanted: readonly PickedRegion[]) =>
  walk(nodes, (level, depth) => findMatch(level, wanted[depth]) ?? level[0])

/** Finds the preset regions by id or name. Stops at the first level without a match. */
export const knownRegion = (nodes: readonly RegionNode[], wanted: readonly PickedRegion[]) =>
  walk(nodes, (level, depth) => findMatch(level, wanted[depth]))

/** Whether there is no lower level left to choose. Some cities have no districts. Unknown regions count as complete. */
export function isWholeRegion(regions: RegionTree, region: readonly PickedRegion[]): boolean {
  let below: readonly RegionNode[] = regionNodes(regions, regionLevels)
  for (const one of region) below = findMatch(below, one)?.children ?? []
  return region.length > 0 && !below.length
}

/** The path to an area: its province, city and district, as far as they apply. */
export function wayTo(regions: RegionTree, id: District['id'] | undefined): District[] {
  const search = (nodes: readonly RegionNode[]): District[] => {
    for (const { children = [], ...node } of nodes) {
      if (String(node.id) === String(id)) return [node]
      const below = search(children)
      if (below.length) return [node, ...below]
    }
    return []
  }
  return search(regionNodes(regions, regionLevels))
}

/** The path to a district. Empty for any other area, because an incomplete region must not be preset. */
export function regionOfDistrict(regions: RegionTree, id: District['id'] | undefined): District[] {
  const way = wayTo(regions, id)
  return way.length === regionLevels.length ? way : []
}
