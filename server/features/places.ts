import type { Feature } from '../feature'

export const places: Feature = () => ({})
