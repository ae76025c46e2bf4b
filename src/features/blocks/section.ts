/*
 * Turns a block's shared style settings into CSS for its frame.
 */
import type { Id } from '@/app/wire'
import { px } from '@/features/designed/lengths'

/** The frame style that several blocks share. */
export interface SectionStyle {
  bgColor?: string
  padding?: Id
  marginBottom?: Id
}

/**
 * A missing style counts as empty, so the background is then left unset.
 */
export const sectionStyle = ({ bgColor, padding, marginBottom }: SectionStyle = {}) => ({
  background: bgColor,
  padding: px(padding),
  marginBottom: px(marginBottom)
})
