import type { District, RegionTree } from '@/app/records'
import type { Id } from '@/app/wire'

export const regionLevels = ['province', 'city', 'district'] as const
export type RegionLevel = (typeof regionLevels)[number]

export interface RegionNode extends District {
  children?: RegionNode[]
}

/** A chosen region, one entry a level. To preset one, its id or its name is enough. */
export type PickedRegion = { id?: Id; name?: string }

/** A region by the ids of its levels. One that isn't chosen comes as 0, empty or not at all. */
export const regionOfIds = (...ids: (PickedRegion['id'] | undefined)[]): PickedRegion[] => ids.filter(Number).map(id => ({ id }))

/** The tree from the highest to the lowest of these levels. Levels above it are left out and their children laid side by side. */
export function regionNodes(regions: RegionTree, levels: readonly RegionLevel[]): RegionNode[] {
  const district = ({ id, name }: District): RegionNode => ({ id, name })
  const cities = regions.map(({ area = [] }) => area)
  // A city without districts has an empty list of them: the wheel doesn't bear a column that comes and goes.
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

const matching = (level: readonly RegionNode[], { id, name }: PickedRegion = {}) =>
  level.find(one => id !== undefined && id !== '' && String(one.id) === String(id)) ?? level.find(one => name && one.name === name)

/** Walks down the tree. Each step chooses an entry of a level, and ends the way where it chooses none. */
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

/** Finds the preset entries level by level, by id, else by name; the rest follows with the first of each level. */
export const findRegion = (nodes: readonly RegionNode[], wanted: readonly PickedRegion[]) =>
  walk(nodes, (level, depth) => matching(level, wanted[depth]) ?? level[0])

/** The entries that the tree knows, down to the first that it doesn't. */
export const knownRegion = (nodes: readonly RegionNode[], wanted: readonly PickedRegion[]) =>
  walk(nodes, (level, depth) => matching(level, wanted[depth]))

/** Whether nothing is left to choose below it: some cities have no districts. What the tree doesn't know is taken as it is. */
export function isWholeRegion(regions: RegionTree, region: readonly PickedRegion[]): boolean {
  let below: readonly RegionNode[] = regionNodes(regions, regionLevels)
  for (const one of region) below = matching(below, one)?.children ?? []
  return region.length > 0 && !below.length
}

/** The way down to an area, be it a province, a city or a district. */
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

/** The same for a district alone: a region that is only half known is not preset. */
export function regionOfDistrict(regions: RegionTree, id: District['id'] | undefined): District[] {
  const way = wayTo(regions, id)
  return way.length === regionLevels.length ? way : []
}
