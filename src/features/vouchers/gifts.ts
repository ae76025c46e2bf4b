import { isOn, type Flag, type Id } from '@/app/wire'

/** The giver and the receiver of a coupon or red packet. */
export interface GiftPeople {
  /** 1: the owner received the item as a gift. */
  transferflag?: Flag
  oldnickname?: string
  oldmobile?: string
  gettime?: string
  /** 1: the giver chose the receiver, else the first member to open the link got the gift. */
  transfermode?: Id
  getname?: string
  mobile?: string
  transfertime?: string
}

type Line = [label: string, text: string]
const said = (lines: [string, string | undefined][]) => lines.filter((line): line is Line => !!line[1])

export const giverLines = ({ transferflag, oldnickname, oldmobile, gettime }: GiftPeople): Line[] =>
  isOn(transferflag)
    ? said([
        ['赠送人', oldnickname],
        ['手机号', oldmobile],
        ['领取时间', gettime]
      ])
    : []

export const receiverLines = ({ transfermode, getname, mobile, transfertime }: GiftPeople): Line[] =>
  said([
    [isOn(transfermode) ? '赠送对象' : '领取对象', getname],
    ['手机号', mobile],
    ['领取时间', transfertime]
  ])
