import type { Feature } from '../feature'

export const forms: Feature = () => ({})
