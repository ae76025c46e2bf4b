import { getPages, topPage, type Page } from '@/platform/pages'
import { openMapApp } from '@/platform/phone'
import { devicePosition, permissionGranted } from '@/platform/position'
import { getStored, removeStored, setStored } from '@/platform/storage'
import { confirmed, showError } from './feedback'
import { isGiven, isOn, recordOf, type Id } from './wire'
import { HOME, openPage } from './links'
import type { AgencyArea, CurrentLocation } from './records'
import { ask, type Answer } from './request'
import { setAppRoot } from './session'
import { refreshPictures, settings } from './settings'
import { site } from './site'

type Coordinate = string | number | undefined
interface PositionSource {
  lat?: Coordinate
  lng?: Coordinate
  latitude?: Coordinate
  longitude?: Coordinate
}

const firstOf = (...values: Coordinate[]) => values.find(value => value !== undefined && value !== '') ?? ''

/** Waits for the user to come back if they have left the page. */
export async function untilOnTop(page: Page | undefined) {
  if (page && page !== topPage()) await new Promise<void>(resolve => page.events.on('show', () => resolve()))
}

/**
 * Finds the area of a position or a chosen city. `callback` runs only if the platform serves that area.
 * Otherwise the "not open yet" page or the city list opens. `complete` always runs.
 */
export function findArea(
  position?: PositionSource | '' | null,
  cityname?: string,
  areaid?: Id | number,
  callback?: (answer: Answer<AgencyArea>) => void,
  complete?: () => void
) {
  const page = topPage()
  void ask('&do=GetAid', areaRequestFields(position, cityname, areaid), { needsData: true, forGuests: true }).then(answer => {
    if (answer) void enterArea(answer, !!position, page, callback)
    complete?.()
  })
}

export function areaRequestFields(position?: PositionSource | '' | null, cityname?: string, areaid?: Id | number) {
  const given = position || {}
  const area = getStored('agencyData')
  // An area with nothing but an id came from a shared link. The user's position must not replace it.
  if (isGiven(area?.aid) && !area.areaname && given === area) return { lat: '', lng: '', cityname: '', areaid: '' }
  const here = getStored('curLoction')
  return {
    lat: firstOf(given.lat, given.latitude, here?.latitude, area?.lat),
    lng: firstOf(given.lng, given.longitude, here?.longitude, area?.lng),
    cityname,
    areaid: areaid || getStored('memberCityAreaid')
  }
}

async function enterArea(
  answer: Answer<AgencyArea>,
  hadPosition: boolean,
  page: Page | undefined,
  callback?: (answer: Answer<AgencyArea>) => void
) {
  const found = answer.data
  const status = Number(found.status)
  if ([1, 2, 3].includes(status)) await untilOnTop(page)
  const navType = getPages().length > 1 ? 'reLaunch' : 'navigate'
  if (status === 3) return openPage('pages/subPages/city/city', {}, navType)
  if (status === 1 || status === 2) {
    const here = getStored('curLoction')
    const reduced = {
      areaname: found.areaname,
      aid: '',
      lat: Number(found.lat) || here?.latitude,
      lng: Number(found.lng) || here?.longitude
    }
    setStored('agencyData', hadPosition ? found : reduced)
    setAppRoot()
    refreshPictures()
    return openPage(
      'pages/mainPages/notOpen/notOpen',
      { city_agent_status: status, city_agent_name: found.name, joinPhone: found.phone },
      navType
    )
  }
  setStored('agencyData', found)
  setAppRoot(found.aid)
  callback?.(answer)
}

/** Never rejects. Both fields are empty if the position is unknown. */
export async function getLocation(): Promise<CurrentLocation> {
  const nowhere = { latitude: '', longitude: '' }
  if (isOn(getStored('platformInfor')?.closegps)) return nowhere
  const position = await devicePosition()
  if (!position) return nowhere
  setStored('curLoction', position)
  return position
}

/** Returns the last known position, or asks the phone for one. `beforeAsking` runs just before the phone asks for permission. */
export function getPosition(beforeAsking: () => void): Promise<CurrentLocation> {
  const stored = getStored('curLoction')
  if (stored?.latitude && stored.longitude) return Promise.resolve(stored)
  beforeAsking()
  return getLocation()
}

/** The user's position as request fields. Both are undefined until the position is known. */
export function positionFields() {
  const here = getStored('curLoction')
  return { lat: here?.latitude, lng: here?.longitude }
}

/** Like `positionFields`, with the middle of the area as the fallback. For pages that show the distance to one place. */
export function placeFields() {
  const { lat, lng } = settings.area
  return positionFields().lat ? positionFields() : { lat, lng }
}

/** Updates the position if the user has already granted the permission. Never asks for it. */
export async function refreshPosition() {
  if (await permissionGranted('geolocation')) await getLocation()
}

const ASK_AGAIN_AFTER = 2 * 60_000

/** Updates the position. On the home page, also offers to switch to the area where the user is. */
export async function updatePosition(route?: string) {
  removeStored('memberCityAreaid')
  const { latitude, longitude } = await getLocation()
  const since = Date.now() - (getStored('locationGetTime') ?? 0)
  // A negative value means that the phone's clock was set back: ask then, too.
  if (since >= 0 && since < ASK_AGAIN_AFTER) return
  if (route !== HOME || latitude === '') return
  const answer = await ask('&do=Aidtip', { aid: site.aid, lat: latitude, lng: longitude }, { quiet: true, needsData: true })
  if (!answer || !isOn(answer.data.status)) return
  const { memberCityName, memberCityAreaid, memberCityAid } = answer.data
  if (!(await confirmed(`定位到您在${memberCityName},是否切换到该地区?`))) return setStored('locationGetTime', Date.now())
  setStored('memberCityAreaid', memberCityAreaid)
  setAppRoot(memberCityAid)
  openPage(HOME)
}

interface Place {
  location?: { lat?: Coordinate; lng?: Coordinate } | readonly [] | null
  lat?: Coordinate
  lng?: Coordinate
  storename?: string
  address?: string
  success?: () => void
}

/** Opens a place in the phone's map app. */
export function openLocation({ location, lat, lng, storename, address, success }: Place) {
  const point = recordOf(location)
  const latitude = Number(point?.lat ?? lat)
  const longitude = Number(point?.lng ?? lng)
  if (!latitude || !longitude) return showError('经纬度信息不完整,请确认后重试')
  openMapApp({ latitude, longitude, name: storename, address })
  success?.()
}
