import { isGiven, type Id } from '@/app/wire'
import { showModal } from '@/platform/dialogs'
import { openPlacePicker } from './usePlacePicker'

/** An address and its point on the map. `located` is the text that the address had when the point was set, or loaded with the record. */
type Address<Prefix extends string> = Record<`${Prefix}address`, string> &
  Partial<Record<`${Prefix}located`, string>> &
  Record<`${Prefix}lat` | `${Prefix}lng`, Id>

/** An address without its unit and room, such as "2 单元 601". Marks around the numbers keep 8 apart from 18. */
const wayTo = (address: string) =>
  address
    .replace(/[^\p{L}\d\p{Pd}]/gu, '')
    .replace(/([幢栋座元楼厦场])\d+(?![\d号幢栋座楼])/g, '$1')
    .replace(/\d+(单元|室)/g, '')
    .replace(/\d+/g, '<$&>')

/** Whether the user has typed another address over the former one, instead of only adding or removing details. */
export function isReplaced(former: string, address: string): boolean {
  const [before, now] = [wayTo(former), wayTo(address)]
  return !before.includes(now) && !now.includes(before)
}

/**
 * Users may correct an address without losing its point on the map. If they have replaced the address, this asks once whether the point is
 * still right, and otherwise lets them choose another point. An emptied address loses its point. Call this as the last check before the
 * form is sent:
 *   if (!(await confirmPoint(form))) return
 *   if (!(await confirmPoint(form, 'work_'))) return   // work_address, work_located, work_lat, work_lng
 */
export async function confirmPoint<Prefix extends string = ''>(form: Address<Prefix>, prefix = '' as Prefix): Promise<boolean> {
  const fields = form as Record<string, Id>
  const [address, located, lat, lng] = [`${prefix}address`, `${prefix}located`, `${prefix}lat`, `${prefix}lng`] as const
  const text = String(fields[address] ?? '')
  if (!text && fields[located]) Object.assign(fields, { [located]: '', [lat]: '', [lng]: '' })
  if (!isGiven(fields[lat]) || !isReplaced(String(fields[located] ?? ''), text)) return true
  const { confirm } = await showModal({
    title: '友情提示',
    content: `地址改成了“${text}”，地图上的位置还对吗？`,
    confirmText: '没错',
    cancelText: '重新定位'
  })
  if (confirm) fields[located] = text
  else openPlacePicker({ lat: fields[lat], lng: fields[lng] }, prefix, text)
  return confirm
}

/** The form without the fields that only `confirmPoint` needs. */
export const withoutLocated = <T extends object>(form: T) =>
  Object.fromEntries(Object.entries(form).filter(([name]) => !name.endsWith('located'))) as Omit<T, `${string}located`>
