import { getPages } from '@/platform/pages'
import { openMapApp } from '@/platform/phone'
import { devicePosition } from '@/platform/position'
import { getStored, removeStored, setStored } from '@/platform/storage'
import { showError } from './feedback'
import { isOn, type Flag } from './wire'
import { HOME, navigationTo } from './links'
import type { AgencyArea, CurrentLocation } from './records'
import { _post_form, type Answer } from './request'
import { setAppRoot } from './session'
import { getImgUrl } from './settings'
import { site } from './site'

type Coordinate = string | number | undefined
export interface PositionSource {
  lat?: Coordinate
  lng?: Coordinate
  latitude?: Coordinate
  longitude?: Coordinate
}

const firstOf = (...values: Coordinate[]) => values.find(value => value !== undefined && value !== '') ?? ''

/**
 * Resolves the city-agent area of a position or a chosen city. `callback` runs only for a served area:
 * otherwise the city-not-served page or the city list opens. `complete` always runs.
 */
export function getAreaId(
  position?: PositionSource | '' | null,
  cityname?: string,
  areaid?: string | number,
  callback?: (answer: Answer<AgencyArea>) => void,
  complete?: () => void
) {
  const navType = getPages().length > 1 ? 'reLaunch' : 'navigate'
  const given = position || {}
  const here = getStored('curLoction')
  const area = getStored('agencyData')
  const fields = {
    lat: firstOf(given.lat, given.latitude, here?.latitude, area?.lat),
    lng: firstOf(given.lng, given.longitude, here?.longitude, area?.lng),
    cityname,
    areaid: areaid || getStored('memberCityAreaid')
  }
  _post_form<AgencyArea>(
    '&do=GetAid',
    fields,
    answer => {
      const found = answer.data
      if (Number(found.status) === 3) return navigationTo({ url: 'pages/subPages/city/city', navType })
      if (Number(found.status) === 1 || Number(found.status) === 2) {
        const reduced = { areaname: found.areaname, aid: '', lat: found.lat || here?.latitude, lng: found.lng || here?.longitude }
        setStored('agencyData', position ? found : reduced)
        setAppRoot()
        getImgUrl()
        return navigationTo({
          url: `pages/mainPages/notOpen/notOpen?city_agent_status=${found.status}&city_agent_name=${found.name ?? ''}&joinPhone=${found.phone ?? ''}`,
          navType
        })
      }
      setStored('agencyData', found)
      setAppRoot(found.aid)
      callback?.(answer)
    },
    false,
    complete
  )
}

/** Always resolves; without a position both fields are empty. */
export async function getLocation(): Promise<CurrentLocation> {
  const nowhere = { latitude: '', longitude: '' }
  if (isOn(getStored('platformInfor')?.closegps)) return nowhere
  const position = await devicePosition()
  if (!position) return nowhere
  setStored('curLoction', position)
  return position
}

/** Where the user is, as lists ask for it. Both fields are missing until the position is known. */
export function positionFields() {
  const here = getStored('curLoction')
  return { lat: here?.latitude, lng: here?.longitude }
}

interface AreaTip {
  status: Flag
  memberCityName: string
  memberCityAreaid: string | number
  memberCityAid: string | number
}

/** Refreshes the position and, for the home page's route, offers to switch to the area where the user is. */
export async function wxApiCallback(route?: string) {
  removeStored('memberCityAreaid')
  const { latitude, longitude } = await getLocation()
  const declined = getStored('locationGetTime')
  if (declined && Date.now() - declined < 2 * 60_000) return
  if (route !== HOME || latitude === '') return
  _post_form<AreaTip>('&do=Aidtip', { aid: site.aid, lat: latitude, lng: longitude }, ({ data }) => {
    if (!isOn(data.status)) return
    showError(
      `定位到您在${data.memberCityName},是否切换到该地区?`,
      ({ confirm }) => {
        if (!confirm) return setStored('locationGetTime', Date.now())
        setStored('memberCityAreaid', data.memberCityAreaid)
        setAppRoot(data.memberCityAid)
        navigationTo({ url: HOME })
      },
      true
    )
  })
}

interface Place {
  location?: { lat?: Coordinate; lng?: Coordinate }
  lat?: Coordinate
  lng?: Coordinate
  storename?: string
  address?: string
  success?: () => void
}

/** Opens a place in the phone's map app. */
export function openLocation({ location, lat, lng, storename, address, success }: Place) {
  const latitude = Number(location?.lat ?? lat)
  const longitude = Number(location?.lng ?? lng)
  if (!latitude || !longitude) return showError('经纬度信息不完整,请确认后重试')
  openMapApp({ latitude, longitude, name: storename, address })
  success?.()
}
