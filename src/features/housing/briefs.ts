/*
 * Reduces a home or a community to one common shape, so that a form can show either without
 * knowing which it is. Empty facts are dropped, and the price is finished text with its unit.
 */
import { isGiven, listOf, type Flag } from '@/app/wire'
import { communityPrice, type CommunityDetail } from './communities'
import { houseCard, houseLabels, inEuros, type HouseKind, type HouseListing } from './houses'

/** A summary of the home or community that a form is about. */
export interface Brief {
  picture?: string
  title?: string
  facts: string[]
  labels: string[]
  price: string
  badge: string
}

export function briefOfHouse(kind: HouseKind, house: HouseListing, moneytype?: Flag): Brief {
  const { facts, amount, unit, size, badge } = houseCard(kind, house, inEuros(moneytype))
  return {
    picture: house.cover_image,
    title: house.title,
    facts: [facts, size].filter(Boolean),
    labels: houseLabels(house),
    price: amount + unit,
    badge
  }
}

/**
 * Without pictures `picture` is undefined. A construction time of 2005 becomes "建筑年：2005", and a
 * missing average price still gives a text.
 */
export const briefOfCommunity = ({ cover_images, name, address, construction_time, averageprice }: CommunityDetail): Brief => ({
  picture: listOf(cover_images)[0],
  title: name,
  facts: [address ?? '', isGiven(construction_time) ? `建筑年：${construction_time}` : ''].filter(Boolean),
  labels: [],
  price: communityPrice({ averageprice }),
  badge: ''
})
