import type { Flag, Id, List } from '@/app/wire'
import type { HotelBookingForm, HotelCard, HotelDetail, HotelIndex, HotelPrice } from './hotels'
import type { RoomFields, RoomTag, StoredRoom } from './rooms'

/** A room and a period in Unix seconds. */
interface Stay {
  id?: Id
  starttime: number
  endtime: number
}

interface PricedStay extends Stay {
  num: number
  creditstatus: number
  storeredstatus: number
}

export interface HotelActions {
  '&p=hotel&do=hotelIndex': () => HotelIndex
  '&p=hotel&do=hotelList': (fields: {
    page: number
    sort?: Id
    region_id?: Id
    search?: string
    minprice?: Id
    maxprice?: Id
    lng?: Id
    lat?: Id
  }) => { list: List<HotelCard>; total: Id }
  /** Days start at 00:00 UTC in this action. `storeid`: for the hotel's merchant, includes rooms that are off sale. */
  '&p=hotel&do=hotelDetail': (fields: Stay & { lat?: Id; lng?: Id; storeid?: Id }) => HotelDetail
  /** Despite its name, this action only loads the booking form. */
  '&p=hotel&do=submitOrder': (fields: Stay) => HotelBookingForm
  '&p=hotel&do=calculationDetails': (fields: PricedStay) => HotelPrice
  /** `remark`: the arrival time. `status` 1: the order must be paid. */
  '&p=hotel&do=createOrder': (fields: PricedStay & { thname: string; thmobile: string; remark: string; mobile: string }) => {
    status?: Id
    orderid?: Id
  }
  /** `room` is empty for a new room. */
  '&p=hotel&do=getRoomApi': (fields: { id: Id }) => {
    service?: List<RoomTag>
    facilities?: List<RoomTag>
    room?: StoredRoom | readonly [] | '' | null
    storeredflag?: Flag
  }
  '&p=hotel&do=editRoomApi': (fields: RoomFields & { id: Id; storeid: Id; thumb: string; images: string[] }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends HotelActions {}
}
