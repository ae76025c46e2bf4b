/*
 * Types the requests and answers of the car service, keyed by the query string that selects each
 * server action. Each entry is a function type: its parameter lists the fields to send, and its
 * return type is the data that comes back. Nothing here runs. The block at the end merges the
 * entries into `ServerActions`, so they share one table with the app's other actions.
 */
import type { Flag, Id, List } from '@/app/wire'
import type { CarModel } from './booking'
import type { CustomOptions, TripCustomization } from './customization'
import type { CarReservation, CarService } from './reservations'

/** The content around an enquiry form. */
interface EnquiryPage extends CarService {
  adv?: List<{ thumb: string; link?: string }>
}

export interface ReservationActions {
  '&p=vehicle&do=getReserva': (fields: { id: '' }) => CarService & { carlist?: List<CarModel> }
  /** Returns the distance by road in kilometres. */
  '&p=vehicle&do=getDisdance': (fields: { fromlat: Id; fromlng: Id; tolat: Id; tolng: Id }) => { disance?: Id }
  '&p=vehicle&do=reservationSubmit': (
    fields: {
      carid: Id
      /** In Unix seconds. */
      reservationtime: number
      fromaddress: string
      fromlat: Id
      fromlng: Id
      toaddress: string
      tolat: Id
      tolng: Id
      /** Hours of a charter. Also required for single rides. */
      usetime: Id
      /** 1: the booking is for another person. */
      isreplace: Flag
      /**
       * The type doesn't tie this and `replacemobile` to `isreplace`: a call with 1 and neither
       * field still compiles.
       */
      replacename?: string
      replacemobile?: string
    } & Partial<TripCustomization>
  ) => unknown
  '&p=vehicle&do=getCustomized': (fields: { carid: Id }) => CustomOptions
  '&p=vehicle&do=getchildpage': () => EnquiryPage & { detail?: string }
  '&p=vehicle&do=childrenSubmit': (fields: {
    chscene: number
    usecycle: string
    usecity: string
    communicatetime: string
    channel: string
    callname: string
    replacemobile: string
    remark: string
  }) => unknown
  '&p=vehicle&do=getcitypage': () => EnquiryPage & { citylist?: List<string> }
  '&p=vehicle&do=citySubmit': (fields: { usecity: string; communicatetime: string; replacemobile: string; remark: string }) => unknown
  '&p=vehicle&do=getmyreser': (fields: { page: number }) => CarService & {
    list?: List<CarReservation>
    /** Number of pages. */
    total?: Id
  }
}

declare module '@/app/actions' {
  // Declaration merging adds the inherited entries, so the body stays empty. This extends the
  // existing module only because the imports make this file a module itself.
  interface ServerActions extends ReservationActions {}
}
