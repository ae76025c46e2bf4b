/*
 * Lets a merchant create and edit goods in the editor, then buys them as another member to show
 * that the saved sizes and prices really apply. The tests share one phone: the merchant part ends
 * with a check of `phone.errors`, because the `open` for the buyer starts a new list. The two
 * editing tests work on the same goods, 302, and compare against stocks read during the run
 * instead of fixed numbers.
 */
import { expect, test } from 'vitest'
import { CASHIER, FORM, GOODS, onBuyersPhone, RESULT } from './buyer'

const { phone, press, go, shows, elsewhere, payFromBalance, enterStore } = onBuyersPhone()
const LIST = 'pages/subPages/merchant/merchantOrder/merchantOrder'
const EDITOR = 'pages/subPages/createCommodity/index'

test('a merchant creates goods with specs, the form survives a reload, and a member buys the goods', async () => {
  await enterStore('麦田烘焙')
  const { page } = phone
  // Several fields can carry the same label, and the last visible one is filled. After a second
  // size is added, "子规格名称" therefore means the new, empty field.
  const fill = (label: string, text: string) =>
    page.locator('#frame').getByLabel(label, { exact: true }).locator('visible=true').last().fill(text)
  await phone.tap('商品')
  await phone.at(LIST)
  await phone.tap('添加')
  await phone.tap('营销商品')
  await phone.at(EDITOR)
  for (const [label, text] of Object.entries({ 商品名称: '伯爵茶司康', 抢购价: '12', 商品市场价: '20', 商品库存: '9' }))
    await fill(label, text)
  await phone.tap('单规格')
  await phone.tap('+ 添加规格')
  await fill('规格名称', '份量')
  await fill('子规格名称', '一只')
  await phone.tap('+ 添加子规格')
  // The reload comes while the second size has no name yet, so the draft must also survive half
  // finished.
  await page.reload()
  await expect.poll(() => page.getByLabel('子规格名称').first().inputValue()).toBe('一只')
  // This is refused because the second size is still unnamed.
  await phone.tap('确定')
  await page.getByText('请填写规格名称').waitFor()
  await fill('子规格名称', '四只')
  await phone.tap('确定')
  await phone.tap('价格，库存（2 种）')
  for (const [label, text] of Object.entries({ '一只 价格': '12', '一只 库存': '5', '四只 价格': '40', '四只 库存': '3' }))
    await fill(label, text)
  await phone.tap('确定')
  await press('提交')
  await phone.at(LIST)
  await shows('伯爵茶司康')
  expect(phone.errors).toEqual([])

  // The server assigns the id, so the new goods are looked up by their name.
  const { list } = await elsewhere('&p=store&do=getStoreGoods', { sid: '2', status: '2', keyword: '伯爵茶' })
  await phone.open(`${GOODS}?type=1&id=${list[0].id}`, { login: 'local-12' })
  await phone.tap('立即抢购')
  await phone.tap('四只')
  await phone.tap('确定 · ¥40.00')
  await phone.at(FORM)
  await press('提交订单')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(RESULT)
  await shows('支付成功!')
  expect(phone.errors).toEqual([])
})

test('a merchant raises a stock, and keeps the size that another phone has added meanwhile', async () => {
  await enterStore('麦田烘焙')
  const { page } = phone
  // Reads the stocks from the server, not from the editor, in the order of the options.
  const stocks = async () => {
    const { goods } = await elsewhere('&p=Store&do=createGoods', { sid: '2', storeid: '2', id: '302' })
    return goods.options.map(({ stock }: { stock: string }) => Number(stock))
  }
  const before = await stocks()
  // The editor first reads the goods without their last size.
  await page.route(
    url => url.href.includes('do=createGoods'),
    async route => {
      const response = await route.fetch()
      const json = await response.json()
      json.data.goods.options.pop()
      await route.fulfill({ response, json })
    },
    { times: 1 }
  )
  await go(`${EDITOR}?type=fightgroup&id=302`)
  // The editor knows one size less than the server: with 3 stocks on the server it shows 2.
  await phone.tap(`价格，库存（${before.length - 1} 种）`)
  await page
    .getByLabel(/ 库存$/)
    .first()
    .fill(String(before[0] + 5))
  await phone.tap('确定')
  await press('提交')
  await phone.at(LIST)
  // The first stock grows by 5 and the rest stay, including the size the editor never saw: 4, 7, 9
  // becomes 9, 7, 9.
  expect(await stocks()).toEqual([before[0] + 5, ...before.slice(1)])
  expect(phone.errors).toEqual([])
})

test('a merchant corrects the name of a size, and a member buys it at the price before', async () => {
  await enterStore('麦田烘焙')
  const { page } = phone
  await go(`${EDITOR}?type=fightgroup&id=302`)
  // Opens the specs, applies an optional change and confirms. The count must stay at 3 each time.
  const specs = async (change = async () => {}) => {
    await phone.tap('多规格')
    await change()
    await phone.tap('确定')
    // The store doesn't sell the fourth combination.
    await shows('价格，库存（3 种）')
  }
  // Confirming without a change must not add the missing combination either.
  await specs()
  await specs(() => page.getByLabel('子规格名称').first().fill('6 英寸'))
  await phone.tap('价格，库存（3 种）')
  // The label contains the corrected name, so this also checks that the new name reached the stock
  // fields.
  const stock = page.getByLabel('6 英寸 草莓 库存')
  const before = await stock.inputValue()
  await stock.fill('')
  await phone.tap('确定')
  await press('提交')
  // The empty stock stops the submission, and a click on the marked fault leads back to the field.
  await page.locator('[data-fault*="6 英寸 草莓"]').click()
  await stock.fill(before)
  await phone.tap('确定')
  await press('提交')
  await phone.at(LIST)
  expect(phone.errors).toEqual([])

  await phone.open(`${GOODS}?type=3&id=302`, { login: 'local-12' })
  await press(/3人团/)
  await phone.tap('6 英寸')
  await phone.tap('草莓')
  await phone.tap('确定 · ¥99.00')
  await phone.at(FORM)
  await press('提交订单')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at('pages/subPages/group/assemble/assemble')
  await shows('3人成团')
  expect(phone.errors).toEqual([])
})
