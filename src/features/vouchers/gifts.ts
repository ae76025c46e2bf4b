import { isOn, type Flag, type Id } from '@/app/wire'

/** Who gave a red packet or a coupon to whom. */
export interface GiftPeople {
  /** 1: its owner got it from somebody. */
  transferflag?: Flag
  oldnickname?: string
  oldmobile?: string
  gettime?: string
  /** 1: the receiver was chosen by the giver; else it was the first to take it. */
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
