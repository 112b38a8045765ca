/*
 * Takes pictures of the offers that follow a paid order, for looking at: it asserts nothing, and a
 * dialog that does not appear or close is logged. For each offer it seeds an order with the
 * matching dish, opens the order page and photographs the dialog. If there is a card to scratch or
 * a button to open, it photographs the stages of that too, with a suffix on the file name.
 */
import { test } from 'vitest'
import { afterOrderOffers } from '../backend/model/offers/afterOrder'
import { seedOrderAt } from '../backend/model/seedOrders'
import { phones } from './phone'
import { openOrder } from './steps/orderDetail'

const shop = phones()
const width = Number(process.env.W ?? 390)
/**
 * ONLY=0,3 limits the run to these positions in afterOrderOffers; when it is unset, none is
 * skipped.
 */
const only = process.env.ONLY?.split(',')

test('shots', async () => {
  const phone = await shop.switchOn({
    width,
    height: width === 320 ? 568 : 844,
    pixelRatio: 1.5,
    motion: true,
  })
  await phone.page.evaluate((n) => window.phone.signIn(n), '13800000001')
  const { model } = phone.server.backend
  for (const [index, { kind, dish }] of afterOrderOffers.entries()) {
    const name = `${index}-${kind}`
    if (only && !only.includes(String(index))) continue
    const order = seedOrderAt(model, '13800000001', 'delivery', 'paid', { dishes: [dish, '黄金薯条'] })
    const app = await openOrder(phone, order, { paystatus: '1' })
    const dialog = app.getByRole('dialog')
    // Turns a timeout into false, so the page is still photographed and the loop goes on to the
    // next offer.
    const ok = await dialog.waitFor({ timeout: 20000 }).then(
      () => true,
      () => false,
    )
    await phone.page.waitForTimeout(1500)
    await phone.page.screenshot({ path: `/tmp/w/fishing/${width}-${name}.png` })
    console.log(name, ok)
    if (ok) {
      const card = dialog.getByRole('img', { name: /刮开/ })
      if (await card.count()) {
        // The second offer has its draw dropped once, so its pictures are taken with a failing
        // connection.
        if (index === 1)
          phone.server.backend.trouble.ask('/ld/lotteryDraw/v2/drawByToken', { dropped: true, times: 1 })
        const b = (await card.boundingBox())!
        const { mouse } = phone.page
        await mouse.move(b.x + 30, b.y + 40)
        await mouse.down()
        await mouse.move(b.x + b.width - 30, b.y + 50, { steps: 8 })
        await phone.page.waitForTimeout(600)
        await phone.page.screenshot({ path: `/tmp/w/fishing/${width}-${name}-c.png` })
        // Six more strokes with the button still held: i = 0 goes to the left edge at y + 50, i =
        // 5 to the right edge at y + 125.
        for (let i = 0; i < 6; i++)
          await mouse.move(i % 2 ? b.x + b.width - 30 : b.x + 30, b.y + 50 + i * 15, { steps: 5 })
        await mouse.up()
        await phone.page.waitForTimeout(1200)
        await phone.page.screenshot({ path: `/tmp/w/fishing/${width}-${name}-d.png` })
      }
      const more = dialog.getByRole('button', { name: /拆开|翻开|抽奖/ })
      if (await more.count()) {
        await more.tap()
        await phone.page.waitForTimeout(2500)
        await phone.page.screenshot({ path: `/tmp/w/fishing/${width}-${name}-b.png` })
      }
      await dialog
        .getByRole('button', { name: '关闭' })
        .tap({ timeout: 3000 })
        .catch((e) => console.log(name, 'CLOSE', String(e).slice(0, 900)))
      await dialog.waitFor({ state: 'detached', timeout: 3000 }).catch(() => console.log(name, 'STAYS'))
    }
    await phone.page.evaluate(() => window.phone.back())
    await phone.page.waitForTimeout(500)
  }
}, 200_000)
