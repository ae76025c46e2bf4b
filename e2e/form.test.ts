import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const picture = {
  name: 'plan.png',
  mimeType: 'image/png',
  buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64')
}

test('a custom form tells what is missing, takes a picture, and its answers reach the server', async () => {
  await phone.open('pages/subPages2/testorder/testorder', { login: true })
  const { page } = phone
  await phone.tap('提交')
  await page.getByText('请填写联系人').waitFor()
  await page.getByLabel('联系人').fill('林小满')

  await page.getByRole('button', { name: '到店方式' }).click()
  await phone.tap('需要接送')
  await phone.tap('确认')
  await phone.tap('水电改造')
  await phone.tap('老房翻新')

  const chooser = page.waitForEvent('filechooser')
  await page.getByLabel('上传户型图').click()
  await (await chooser).setFiles(picture)
  const shown = page.getByAltText('户型图 1')
  await shown.waitFor()

  await page.getByRole('button', { name: '房屋所在地区' }).click()
  await phone.tap('宁波市')
  await page.getByText('海曙区').waitFor()
  await phone.tap('确认')
  await page.getByText('浙江省-宁波市-海曙区').waitFor()

  const sending = page.waitForRequest(request => !!request.postData()?.includes('operation=set'))
  await phone.tap('提交')
  const answers = JSON.parse(new URLSearchParams((await sending).postData()!).get('datas')!) as { title: string; data: unknown }[]
  const address = await shown.getAttribute('src')
  expect(Object.fromEntries(answers.map(({ title, data }) => [title, data]))).toMatchObject({
    联系人: '林小满',
    到店方式: '需要接送',
    您感兴趣的服务: ['水电改造', '老房翻新'],
    户型图: [address],
    房屋所在地区: ['浙江省', '宁波市', '海曙区']
  })
  await page.getByText('提交成功').waitFor()

  await page.reload()
  await expect.poll(() => page.getByLabel('联系人').inputValue()).toBe('林小满')
  await expect.poll(() => page.getByAltText('户型图 1').evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(1)
  expect(phone.errors).toEqual([])
})

test('a signature is saved lying on its side, and an empty sheet is refused', async () => {
  await phone.open('pagesA/Public/Fsignature/Fsignature', { login: true })
  const { page } = phone
  const sheet = (await page.locator('#designature').boundingBox())!
  await phone.tap('保存')
  await page.getByText('请先签字再保存').waitFor()
  // Down along the right edge of the sheet: the upper edge for who holds the phone sideways.
  await page.mouse.move(sheet.x + sheet.width - 20, sheet.y + 40)
  await page.mouse.down()
  await page.mouse.move(sheet.x + sheet.width - 20, sheet.y + sheet.height - 40, { steps: 12 })
  await page.mouse.up()
  await phone.tap('保存')
  const saved = page.getByAltText('签名')
  await saved.waitFor()
  const inked = await saved.evaluate(async (image: HTMLImageElement) => {
    await image.decode()
    const canvas = Object.assign(document.createElement('canvas'), { width: image.naturalWidth, height: image.naturalHeight })
    const pen = canvas.getContext('2d')!
    pen.drawImage(image, 0, 0)
    const ink = (x: number, y: number) => pen.getImageData(x, y, 1, 1).data[3]! > 0
    return { size: [canvas.width, canvas.height], top: ink(canvas.width / 2, 20), bottom: ink(canvas.width / 2, canvas.height - 20) }
  })
  expect(inked).toEqual({ size: [Math.round(sheet.height), Math.round(sheet.width)], top: true, bottom: false })
})
