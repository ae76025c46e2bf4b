import type { Feature } from '../feature'

export const lists: Feature = () => ({})
