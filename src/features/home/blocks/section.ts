/** The ground that the blocks of the services share. Lengths are px, as the designer gives them for these blocks. */
export interface SectionStyle { bgColor?: string; padding?: string | number; marginBottom?: string | number }

export const px = (length: string | number | undefined) => `${Number(length) || 0}px`
export const sectionStyle = ({ bgColor, padding, marginBottom }: SectionStyle = {}) => ({ background: bgColor, padding: px(padding), marginBottom: px(marginBottom) })
