import { px } from '../lengths'

/** The ground that the blocks of the services share. */
export interface SectionStyle {
  bgColor?: string
  padding?: string | number
  marginBottom?: string | number
}

export const sectionStyle = ({ bgColor, padding, marginBottom }: SectionStyle = {}) => ({
  background: bgColor,
  padding: px(padding),
  marginBottom: px(marginBottom)
})
