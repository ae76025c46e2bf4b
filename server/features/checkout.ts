import type { Feature } from '../feature'

export const checkout: Feature = () => ({})
