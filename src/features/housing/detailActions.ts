/*
 * Declares the fields and answers of the server's actions for the details of homes, communities
 * and advisers, and for feedback. It holds types only: each key is the address part that names an
 * action, its parameter is what is sent and its return type is what comes back. Merging them into
 * `ServerActions` makes them known wherever that interface is used.
 */
import type { Flag, Id, List } from '@/app/wire'
import type { HouseAdviser } from './advisers'
import type { CommunityDetail, CommunityItem } from './communities'
import type { HouseDetail } from './houseDetail'
import type { HouseListing } from './houses'

/**
 * `type` is the kind of home.
 */
interface OneHouse {
  house_id?: Id
  type?: Id
}

export interface HouseDetailActions {
  '&p=house&do=houseInfo': (
    fields: OneHouse & {
      /** 1: loads the listing for editing. */
      editflag?: Id
    }
  ) => HouseDetail
  '&p=house&do=share': (fields: OneHouse & { url: string }) => { title?: string; desc?: string; url?: string; logo?: string }
  /** Adds a listing, an adviser (`type` 4) or a community (5) to the favourites, or removes it. */
  '&p=house&do=collection': (fields: { cid: Id; type: Id }) => unknown
  /** Reports that the user has left the page of a listing. */
  '&p=house&do=endConsult': (fields: OneHouse) => unknown
  '&p=house&do=apaScreen': () => { constructions?: List<{ id: Id; title: string }>; price?: List<{ min: Id; max: Id }> }
  '&p=house&do=apartmentList': (fields: { page: number; name?: string; areaid?: Id; min?: Id; max?: Id; constructions?: Id }) => {
    list?: List<CommunityItem>
    total?: Id
    /** Above 0: homes are published without a community. */
    hidevillage?: Flag
  }
  '&p=house&do=apartmentInfo': (fields: { id?: Id }) => CommunityDetail
  '&p=house&do=adviserList': (fields: { name?: string; current_province?: Id; current_city?: Id; current_area?: Id }) => {
    list?: List<HouseAdviser>
  }
  '&p=house&do=adviserInfo': (fields: { adviser_id?: Id; type?: Id }) => { adviser: AdviserDetail; is_collection?: Flag }
  '&p=house&do=submitFeedback': (fields: {
    /**
     * No field is optional here, so a form without pictures has to send an empty list. `videos` is
     * one text, whereas `images` is a list.
     */
    title: string
    describe: string
    images: string[]
    videos: string
    house_id: string
    house_type: string
  }) => unknown
}

/**
 * Adds to the adviser of the lists a description, contact details and one list of homes per kind.
 */
export interface AdviserDetail extends HouseAdviser {
  describe?: string | null
  qq?: string | null
  qq_qrcode_image?: string | null
  wechat?: string | null
  wechat_qrcode_image?: string | null
  new_house?: List<HouseListing>
  old_house?: List<HouseListing>
  renting?: List<HouseListing>
}

/**
 * An interface declared again in its module is merged with the first, so other features can add
 * actions likewise. The same key must not get two different types.
 */
declare module '@/app/actions' {
  interface ServerActions extends HouseDetailActions {}
}
