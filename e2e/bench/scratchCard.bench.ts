/*
 * Opens a paid order, presses the mouse on its scratch card and measures what share of frames
 * comes late while made-up pointer moves rub over it. The press lasts through all three runs, and
 * the lowest share is reported, so a disturbance in one run does not decide the result.
 */
import { seedOrderAt } from '../../backend/model/seedOrders'
import { orderLink } from '../steps/orderDetail'
import { type BenchRow, type BenchTools, median } from './rows'

const member = '13800000001'
const runs = 3

/** To and fro over the card, one stroke a frame, for some ten seconds. The finger never lifts, so the card stays. */
async function rubOn(element: HTMLElement | SVGElement) {
  const card = element as unknown as HTMLCanvasElement
  const { x, y, width, height } = card.getBoundingClientRect()
  const waits: number[] = []
  let last = await new Promise<number>(requestAnimationFrame)
  while (waits.length < 600) {
    // The two waves run at different speeds, so the path wanders over the card instead of
    // repeating one ellipse. At turn 0 the point is halfway across and at the bottom edge.
    const turn = waits.length / 7
    card.dispatchEvent(
      new PointerEvent('pointermove', {
        bubbles: true,
        isPrimary: true,
        clientX: x + (width * (1 + Math.sin(turn))) / 2,
        clientY: y + (height * (1 + Math.cos(turn * 1.3))) / 2,
      }),
    )
    const now = await new Promise<number>(requestAnimationFrame)
    waits.push(now - last)
    last = now
  }
  // The fourth byte is the pixel's alpha. If the middle is not fully clear, the strokes did not
  // work and the times would mean nothing.
  const middle = card.getContext('2d')?.getImageData(card.width / 2, card.height / 2, 1, 1).data
  if (middle?.[3] !== 0) throw new Error('Nothing was rubbed away.')
  return waits
}

/** How the covering of the card after paying follows a finger. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  await page.goto(url)
  await page.evaluate((number) => window.phone.signIn(number), member)
  const order = seedOrderAt(backend.model, member, 'delivery', 'paid', { dishes: ['烤鸭葱香比萨'] })
  await page.evaluate((link) => window.phone.openLink(link), orderLink(order, { paystatus: '1' }))
  const card = page.frameLocator('iframe').getByRole('img', { name: '刮开涂层，查看奖品' })
  // The press lands wherever the mouse stands, so it has to be over the card first.
  await card.hover()
  await page.mouse.down()
  const late: number[] = []
  for (let run = 0; run < runs; run++) {
    const waits = await card.evaluate(rubOn)
    const frame = median(waits)
    late.push((100 * waits.filter((wait) => wait > 1.5 * frame).length) / waits.length)
  }
  await page.close()
  return [{ name: 'rubbing a scratch card: late frames', value: Math.min(...late), unit: '%', limit: 1 }]
}
