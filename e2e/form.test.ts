/*
 * Covers two ways of entering data: a custom form with text, pickers, choices and a picture, and a
 * signature drawn with the mouse. The form is first submitted incomplete, then filled in; the
 * request it sends is decoded and compared with the answers, and the stored form is opened again.
 * The signature test reads pixels of the saved image to prove that it was turned.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()

test('a custom form names missing answers, uploads a picture and sends its answers', async () => {
  await phone.open('pages/subPages/attestationCenter/personAttestation/personAttestation?rzType=1', { login: true })
  const { page } = phone
  await phone.tap('阅读并同意')
  await phone.tap('提交')
  await page.getByText('请完善必填信息').waitFor()
  await page.getByLabel('紧急联系人').fill('周大树')

  await page.getByRole('button', { name: '职业' }).click()
  await phone.tap('自由职业')
  await phone.tap('确认')
  await phone.tap('上门服务')
  await phone.tap('发布信息')

  await phone.upload('上传手持身份证照片')
  const shown = page.getByAltText('手持身份证照片 1')
  await shown.waitFor()

  await page.getByRole('button', { name: '常住地区' }).click()
  await phone.tap('宁波市')
  await page.getByText('海曙区').waitFor()
  await phone.tap('确认')
  await page.getByText('浙江省-宁波市-海曙区').waitFor()

  // The answer sent for the picture has to be the address under which the page shows it.
  const address = await shown.getAttribute('src')
  // Starts waiting before the tap, since a request sent earlier than the wait would be missed.
  const sending = page.waitForRequest(request => !!request.postData()?.includes('operation=set'))
  await phone.tap('提交')
  // The body is form-encoded, with the answers as a JSON array in `datas`. Keying them by title
  // makes the comparison independent of their order, and `toMatchObject` tolerates further
  // answers.
  const answers = JSON.parse(new URLSearchParams((await sending).postData()!).get('datas')!) as { title: string; data: unknown }[]
  expect(Object.fromEntries(answers.map(({ title, data }) => [title, data]))).toMatchObject({
    紧急联系人: '周大树',
    职业: '自由职业',
    认证后想做什么: ['上门服务', '发布信息'],
    手持身份证照片: [address],
    常住地区: ['浙江省', '宁波市', '海曙区']
  })
  await page.getByText('提交成功').waitFor()

  await phone.tap('待审核')
  await expect.poll(() => page.getByLabel('紧急联系人').inputValue()).toBe('周大树')
  // A broken image has a `naturalWidth` of 0, so a width of 1 shows that the stored picture really
  // loads.
  await expect.poll(() => page.getByAltText('手持身份证照片 1').evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(1)
  expect(phone.errors).toEqual([])
})

test('a signature is saved upright, and an empty one is refused', async () => {
  await phone.open('pagesA/Public/Fsignature/Fsignature', { login: true })
  const { page } = phone
  // The pointer's path and the expected image size are both derived from this box.
  const sheet = (await page.locator('#designature').boundingBox())!
  await phone.tap('保存')
  await page.getByText('请先签字再保存').waitFor()
  // Draws down along the right edge, which is the top edge of the signature.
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
    // A pixel counts as ink when its alpha is above zero, which requires the saved image to have a
    // transparent background.
    const ink = (x: number, y: number) => pen.getImageData(x, y, 1, 1).data[3]! > 0
    return { size: [canvas.width, canvas.height], top: ink(canvas.width / 2, 20), bottom: ink(canvas.width / 2, canvas.height - 20) }
  })
  // The quarter turn swaps the sides: a sheet of 375 × 600 must give an image of 600 × 375. The
  // stroke, 20 pixels from the right edge of the sheet, ends up 20 pixels below the top of the
  // image, and the bottom stays blank.
  expect(inked).toEqual({ size: [Math.round(sheet.height), Math.round(sheet.width)], top: true, bottom: false })
})
