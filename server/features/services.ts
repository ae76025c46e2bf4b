import type { Feature } from '../feature'

export const services: Feature = () => ({})
