import type { SentCard } from '@/features/directory/cardForm'
import { refuse } from '../feature'
import type { World } from './index'
import { decide, findListing, listingsOf, ownListing, ownListings, publish, putOnTop, type Listing } from './listings'
import { charge, type Order } from './orders'
import { isHere, type Member } from './people'
import { DAY } from './time'

/** A business card as its form sent it, with its counters. */
export interface BusinessCardForm extends Omit<SentCard, 'id' | 'meal_id'> {
  until: number
  pv: number
  share: number
  /** Initial counts. Later likes and collects are stored as marks. */
  likes: number
  keepers: number
}
export type BusinessCard = Listing<'card'>

export interface CardPlan {
  id: string
  name: string
  day: number
  /** Cents. */
  price: number
}

export const isValid = ({ clock }: World, { form }: BusinessCard) => form.until > clock.now

/** The cards that are public. */
export const shownCards = (world: World) =>
  listingsOf(world, 'card').filter(card => !!card.by && isHere(world)(card.by) && isValid(world, card))

export const cardsOf = (world: World, owner: Member) => ownListings(world, 'card', owner)

/** Finds a card that the reader may see. Owners see their own cards in any state. */
export function readableCard(world: World, id: unknown, reader?: Member): BusinessCard {
  const card = findListing(world, 'card', id)
  if (card.by !== reader && !shownCards(world).includes(card)) throw refuse('这张名片已经过期或删除了')
  return card
}

function extend({ clock }: World, { form }: BusinessCard, days: number) {
  form.until = Math.max(form.until, clock.now) + days * DAY
}

const fee = (title: string, price: number) => ({ plugin: 'citycard', title, price })

/** Creates a card once its plan is paid for. */
export const createCard = (
  world: World,
  owner: Member,
  form: Omit<BusinessCardForm, 'until'>,
  { day, price }: CardPlan
): Order | undefined =>
  charge(world, owner, fee('名片入驻', price), () => {
    const card = publish(world, 'card', owner, { ...form, until: 0 })
    extend(world, card, day)
    decide(card, 'shown')
  })

export function renewCard(world: World, owner: Member, id: unknown, { day, price }: CardPlan): Order | undefined {
  const card = ownListing(world, 'card', id, owner)
  return charge(world, owner, fee('名片续费', price), () => extend(world, card, day))
}

export function pinCard(world: World, owner: Member, id: unknown, { day, price }: CardPlan): Order | undefined {
  const card = ownListing(world, 'card', id, owner)
  return charge(world, owner, fee('名片置顶', price), () => putOnTop(world, card, day))
}
