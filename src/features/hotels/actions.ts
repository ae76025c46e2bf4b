import type { Flag, Id, List } from '@/app/wire'
import type { HotelBookingForm, HotelCard, HotelDetail, HotelIndex, HotelPrice } from './hotels'
import type { RoomFields, RoomTag, StoredRoom } from './rooms'

/** A room for a time, in Unix seconds. */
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
  /** Days begin at 00:00 UTC here. `storeid`: for its merchant, who sees rooms that are off sale as well. */
  '&p=hotel&do=hotelDetail': (fields: Stay & { lat?: Id; lng?: Id; storeid?: Id }) => HotelDetail
  /** Only loads the form. */
  '&p=hotel&do=submitOrder': (fields: Stay) => HotelBookingForm
  '&p=hotel&do=calculationDetails': (fields: PricedStay) => HotelPrice
  /** `remark` is when the guest comes. `status` 1: to be paid. */
  '&p=hotel&do=createOrder': (fields: PricedStay & { thname: string; thmobile: string; remark: string; mobile: string }) => {
    status?: Id
    orderid?: Id
  }
  /** Of a new room there is nothing yet. */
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
