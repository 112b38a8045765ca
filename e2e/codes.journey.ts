/*
 * Checks that the QR codes and barcodes of the gallery page can be read by independent readers
 * from what is really on the screen. `photograph` takes a screenshot of a code and turns it into
 * raw pixels, which `readQrCode` hands to jsQR and `readBarcode` to ZXing.
 */
import { BinaryBitmap, HybridBinarizer, MultiFormatReader, RGBLuminanceSource } from '@zxing/library'
import jsQR from 'jsqr'
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()

/** What a camera over the screen sees of the code and of the little that surrounds it. */
async function photograph(code: Locator) {
  await code.scrollIntoViewIfNeeded()
  const box = await code.boundingBox()
  if (!box) throw new Error('The code is not on the screen.')
  // Keeps a margin around the code, since readers need one to find its edges: a box of 100 by 100
  // at 50, 50 becomes 132 by 116 at 34, 42.
  const clip = { x: box.x - 16, y: box.y - 8, width: box.width + 32, height: box.height + 16 }
  const photo = (await code.page().screenshot({ clip })).toString('base64')
  // The browser decodes the PNG. The pixels come back as base64 text because what `evaluate`
  // returns is serialised.
  const { width, height, pixels } = await code.page().evaluate(async (base64) => {
    const picture = new Image()
    picture.src = `data:image/png;base64,${base64}`
    await picture.decode()
    const { naturalWidth: width, naturalHeight: height } = picture
    const canvas = Object.assign(document.createElement('canvas'), { width, height })
    const context = canvas.getContext('2d')!
    context.drawImage(picture, 0, 0)
    const reader = new FileReader()
    reader.readAsDataURL(new Blob([context.getImageData(0, 0, width, height).data]))
    await new Promise((resolve) => (reader.onload = resolve))
    return { width, height, pixels: String(reader.result).split(',')[1] }
  }, photo)
  return { width, height, data: new Uint8ClampedArray(Buffer.from(pixels, 'base64')) }
}

async function readQrCode(code: Locator) {
  const { width, height, data } = await photograph(code)
  // jsQR gives null when it finds no code, which ends as undefined and fails the comparison; ZXing
  // throws instead.
  return jsQR(data, width, height)?.data
}

async function readBarcode(code: Locator) {
  const { width, height, data } = await photograph(code)
  // Takes the green byte of each pixel as its brightness, since this source is given one byte per
  // pixel.
  const grey = data.filter((_value, index) => index % 4 === 1)
  const source = new RGBLuminanceSource(grey, width, height)
  return new MultiFormatReader().decode(new BinaryBitmap(new HybridBinarizer(source))).getText()
}

test.each([320, 430])('a reader reads the codes on a screen %i points wide', async (width) => {
  const { page } = await phone.switchOn({ width, pixelRatio: 2 }, 'gallery/?section=codes')
  const codes = page.getByRole('img', { name: '二维码' })
  const saved = page.getByRole('img', { name: '保存的图片' })
  const bars = page.getByRole('img', { name: '条形码' })
  await saved.waitFor()
  // The bars are drawn as rectangles, and a photo taken before they are there would show none.
  await bars.first().locator('rect').first().waitFor({ state: 'attached' })

  const address = 'https://qv.example/m/1?name=比萨'
  expect(await readQrCode(codes.nth(0))).toBe(address)
  expect(await readQrCode(codes.nth(1))).toBe('1234567890')
  expect(await readQrCode(saved)).toBe(address)
  expect(await readBarcode(bars.nth(0))).toBe('202612261234567890')
  expect(await readBarcode(bars.nth(2))).toBe('6901234567892')
})
