import type { Feature } from '../feature'

export const addresses: Feature = () => ({})
