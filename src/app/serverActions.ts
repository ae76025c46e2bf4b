import type {
  AgencyArea,
  BottomMenuData,
  ChatSettings,
  CustomerService,
  FilterRecord,
  FollowInfo,
  ImageCode,
  IndustryNode,
  NotificationTemplate,
  PlatformInfo,
  PosterRecord,
  Province,
  ShareInfo,
  TextSubstitution
} from './records'
import type { Flag, Id, List } from './wire'

interface PositionFields {
  lat?: Id
  lng?: Id
}

interface FollowFields {
  /** Code of the action for which the member has to follow the official account. */
  type: Id
  id?: Id
  recordid?: Id
  tableid?: Id
}

/** Server actions of the app shell and the shared components. */
export interface ShellActions {
  /** With `type=2` in the URL, also returns the popular search terms and their colours. */
  '&do=GetPlatformInfor': () => PlatformInfo & { data?: List<string>; serbgw?: string; serbgn?: string }
  '&do=CustomerService': () => CustomerService
  '&do=GetimgPrefix': () => { imgPrefix: string }
  '&do=TextSubstitution': () => TextSubstitution
  '&do=CityInfo': () => List<Province>
  '&p=Im&do=getSetInfo': () => ChatSettings
  '&do=GetAid': (fields: PositionFields & { cityname?: string; areaid?: Id }) => AgencyArea
  /** Whether the position is in another area than the one that the app shows. */
  '&do=Aidtip': (fields: PositionFields & { aid: string }) => {
    status: Flag
    memberCityName: string
    memberCityAreaid: Id
    memberCityAid: Id
  }
  /** The share card of the page in `pageinfo`, of a `type` (11: the invitation of a distributor), or by default of the platform. */
  '&do=Shareinfo': (fields: { pageinfo?: string; head_id?: string; type?: string }) => ShareInfo
  '&do=TempId': (fields: { temp_type: Id }) => List<NotificationTemplate>
  /** `info`: the templates as JSON in Base64. */
  '&do=SetFromId': (fields: { form_id: string[]; info: string }) => unknown
  '&p=Im&do=getAXBmobile': (fields: { telPhone: string }) => { mobile: string }
  '&do=BottomMenu': (fields: { type?: string; id?: string }) => { data: BottomMenuData }
  '&do=Poster': (fields: { type: Id; id: Id; redid?: Id; bg_img: string }) => PosterRecord
  /** Unconfirmed: if a server refuses this action, its filter bars are missing. */
  '&do=SelectInfo': (fields: { type: string }) => FilterRecord
  /** Query parameters: `type` is the level from 1 to 3, and `pid` is the id of the parent. */
  '&p=recruit&do=industryList': () => List<IndustryNode>
  '&do=follow': (fields: FollowFields) => FollowInfo
  '&do=Follow': (fields: FollowFields) => FollowInfo
  '&do=TopFollow': (fields: { url: string }) => unknown
  '&do=GVC': () => ImageCode
  /** Sends an SMS code. `type`: 1 for a new registration, 2 for an existing account. `code` and `time` solve the captcha. */
  '&do=PIN': (fields: { phone: string; type: 1 | 2; code: string; time?: Id }) => unknown
  /** `mergeflag` 1: merges the member into the account that already has the number. */
  '&p=member&do=changeMobile': (fields: { mobile: string; mergeflag: '' | 1; code: string }) => { token?: string } | null
}

declare module './actions' {
  interface ServerActions extends ShellActions {}
}
