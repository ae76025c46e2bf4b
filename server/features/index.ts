import type { Feature } from '../feature'
import { accounts } from './accounts'
import { addresses } from './addresses'
import { articles } from './articles'
import { checkout } from './checkout'
import { forms } from './forms'
import { gifts } from './gifts'
import { goods } from './goods'
import { goodsPage } from './goodsDetail'
import { home } from './home'
import { lists } from './lists'
import { member } from './member'
import { orders } from './orders'
import { places } from './places'
import { posts } from './posts'
import { service } from './service'
import { services } from './services'
import { shell } from './shell'
import { stores } from './stores'

export const features: Feature[] = [
  shell,
  accounts,
  member,
  home,
  places,
  service,
  forms,
  gifts,
  goods,
  goodsPage,
  stores,
  posts,
  articles,
  services,
  lists,
  checkout,
  orders,
  addresses
]
