import type { apiGeneral } from '@/common/network/apiGeneral'
import { startPhone } from '../../host/server'
import { requestPages } from '../requests/servedPages'
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 300

/** A cart that makes a body of 10 KB. */
const cart = Array.from({ length: 90 }, (_, index) => ({
  linkId: `L${1000 + index}`,
  nameCn: '超级至尊比萨（大）',
  quantity: 1,
  price: 8900,
  condiments: ['双倍芝士'],
}))

/** What the way through signature, checks and rules adds to a request, beside a bare one of the same kind. */
export async function measure({ browser }: BenchTools): Promise<BenchRow[]> {
  const phone = await startPhone(requestPages)
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  await page.goto(phone.url)
  const token = await page.evaluate(async () => {
    await window.phone.openLink('qvapplinkurl://t1/QV_Mube_1')
    return (await window.phone.signIn('13800000001')).token
  })
  const button = page.frameLocator('iframe').getByRole('button', { name: '查城市' })
  const times = await button.evaluate(
    async (_element, { params, count }) => {
      const { apiGeneral: client } = window as unknown as { apiGeneral: typeof apiGeneral }
      const options = { type: 'POST', url: '/user/token/valid', params }
      const through = () => client.exec(options, undefined, false, true)

      // The very request that the client sends, for sending it without the client.
      const { fetch } = window
      let sent: [address: string, request?: RequestInit] = ['']
      window.fetch = (address, request) => fetch(...(sent = [String(address), request]))
      await through()
      window.fetch = fetch
      const [address, { method, headers, body } = {}] = sent
      const bare = async () => (await fetch(address, { method, headers, body })).json()

      const timed = async (request: () => Promise<unknown>) => {
        const start = performance.now()
        await request()
        return performance.now() - start
      }
      // In turns, so that whatever else the machine does falls on both.
      const measured = { through: [] as number[], bare: [] as number[] }
      for (let run = 0; run < count; run++) {
        measured.through.push(await timed(through))
        measured.bare.push(await timed(bare))
      }
      return measured
    },
    { params: { token, cart }, count: runs },
  )
  await page.close()
  await phone.close()
  const usual = median(times.bare)
  return [
    { name: 'bare request with 10 KB', value: usual, unit: 'ms' },
    {
      name: 'the same through the request layer',
      value: median(times.through),
      unit: 'ms',
      limit: usual + 1,
    },
  ]
}
