import type { Feature } from '../feature'

export const goods: Feature = () => ({})
