import type { Feature } from '../feature'

export const service: Feature = () => ({})
