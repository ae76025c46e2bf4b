import type { Feature } from '../feature'

export const articles: Feature = () => ({})
