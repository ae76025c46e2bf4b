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
  /** Code of the scene. */
  type: Id
  id?: Id
  recordid?: Id
  tableid?: Id
}

/** What the shell and the shared components ask the server for. */
export interface ShellActions {
  /** With `type=2` in the address it answers the hot words of the search and their colours. */
  '&do=GetPlatformInfor': () => PlatformInfo & { data?: List<string>; serbgw?: string; serbgn?: string }
  '&do=CustomerService': () => CustomerService
  '&do=GetimgPrefix': () => { imgPrefix: string }
  '&do=TextSubstitution': () => TextSubstitution
  '&do=CityInfo': () => List<Province>
  '&p=Im&do=getSetInfo': () => ChatSettings
  '&do=GetAid': (fields: PositionFields & { cityname?: string; areaid?: Id }) => AgencyArea
  /** Whether the member is in another area than the one that the app shows. */
  '&do=Aidtip': (fields: PositionFields & { aid: string }) => {
    status: Flag
    memberCityName: string
    memberCityAreaid: Id
    memberCityAid: Id
  }
  /** The platform's own card, that of the page that `pageinfo` links to, or of a kind: 11 invites to a distributor. */
  '&do=Shareinfo': (fields: { pageinfo?: string; head_id?: string; type?: string }) => ShareInfo
  '&do=TempId': (fields: { temp_type: Id }) => List<NotificationTemplate>
  /** `info`: the templates as Base64 of their JSON. */
  '&do=SetFromId': (fields: { form_id: string[]; info: string }) => unknown
  '&p=Im&do=getAXBmobile': (fields: { telPhone: string }) => { mobile: string }
  '&do=BottomMenu': (fields: { type?: string; id?: string }) => { data: BottomMenuData }
  '&do=Poster': (fields: { type: Id; id: Id; redid?: Id; bg_img: string }) => PosterRecord
  /** Unconfirmed: a server that refuses this name has no filter bars. */
  '&do=SelectInfo': (fields: { type: string }) => FilterRecord
  /** `type` and `pid` stand in the address: the level from 1 to 3, and the node above it. */
  '&p=recruit&do=industryList': () => List<IndustryNode>
  '&do=follow': (fields: FollowFields) => FollowInfo
  '&do=Follow': (fields: FollowFields) => FollowInfo
  '&do=TopFollow': (fields: { url: string }) => unknown
  '&do=GVC': () => ImageCode
  /** `type` 1 is for a new registration, 2 for an existing account; `code` and `time` answer the picture code. */
  '&do=PIN': (fields: { phone: string; type: 1 | 2; code: string; time?: Id }) => unknown
  /** `mergeflag` 1 joins the member with the account that has the number already. */
  '&p=member&do=changeMobile': (fields: { mobile: string; mergeflag: '' | 1; code: string }) => { token?: string } | null
}

declare module './actions' {
  interface ServerActions extends ShellActions {}
}
