import { picture } from '../pictures'
import type { Stocked } from '../world/goods'

interface Dish extends Stocked {
  id: string
  title: string
  logo: string
  /** Cents. */
  price: number
}

const dish = (id: string, title: string, icons: string, price: number): Dish => ({
  id,
  title,
  logo: icons && picture(icons, 600, 600),
  price,
  stock: 100,
  sold: 0
})

/** What people have had brought or eaten so far; each city cooks its own. */
export const cityDishes = () => ({
  pork: dish('901', '招牌红烧肉', 'curry-rice+chopsticks', 3800),
  greens: dish('902', '蒜蓉小青菜', 'leafy-green+garlic', 1600),
  rice: dish('903', '东北大米饭', 'cooked-rice', 300),
  bread: dish('904', '全麦乡村面包（半个，可切片，请备注厚度，常温两天内吃完风味最佳）', 'bread', 1800),
  latte: dish('905', '燕麦拿铁', '', 2200),
  dumplings: dish('906', '荠菜鲜肉馄饨', 'steaming-bowl+dumpling', 1500),
  pot: dish('907', '番茄牛油鸳鸯锅', 'pot-of-food+tomato', 6800),
  beef: dish('908', '手切鲜牛肉', 'cut-of-meat', 5800)
})
