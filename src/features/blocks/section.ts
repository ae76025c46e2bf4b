import type { Id } from '@/app/wire'
import { px } from '@/features/designed/lengths'

/** The ground that the blocks of the services share. */
export interface SectionStyle {
  bgColor?: string
  padding?: Id
  marginBottom?: Id
}

export const sectionStyle = ({ bgColor, padding, marginBottom }: SectionStyle = {}) => ({
  background: bgColor,
  padding: px(padding),
  marginBottom: px(marginBottom)
})
