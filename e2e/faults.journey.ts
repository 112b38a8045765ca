import { expect, test } from 'vitest'
import type { Trouble } from '../backend/trouble'
import { phones } from './phone'
import { member, orderTwoSalads } from './steps/patientCustomer'
import { chargesOf } from './steps/paying'

const { switchOn, startAnew } = phones()

const faults: Record<string, Trouble> = {
  'a dropped connection': { dropped: true },
  'an answer that is lost': { lost: true },
  'status 502': { status: 502 },
  'a body that is no JSON': { unreadable: true },
  'an error code': { error: { code: '500001', message: '系统繁忙' } },
  'an expired login': { expired: true },
  'a slow reply': { delay: 1500 },
}

/** Every request of the road takes a long time: `npm run faults`. */
const triesAll = Boolean(process.env.ALL_FAULTS)
const spends = (path: string) => /\/order\/submit$|\/unifiedOrderPay$/.test(path)

/** Walks the road, checks the books, and answers the paths that the app asked. */
async function walk(fault?: { path: string; trouble: Trouble }): Promise<string[]> {
  await startAnew()
  const phone = await switchOn()
  const { model, trouble } = phone.server.backend
  for (const store of model.stores) store.soldOut.clear()
  if (fault) trouble.ask(fault.path, { ...fault.trouble, times: 1 })
  const before = new Set(model.orders.all())
  const asked = new Set<string>()
  const uncaught: string[] = []
  phone.page.on('request', (request) => asked.add(new URL(request.url()).pathname))
  phone.page.on('pageerror', (error) => uncaught.push(error.message))

  await orderTwoSalads(phone)

  const orders = model.orders.of(model.members.find(member)!).filter((order) => !before.has(order))
  expect({
    uncaught,
    dishes: orders.map(({ bill }) => bill.lines.map(({ made, quantity }) => [made.product.name, quantity])),
    charges: orders.flatMap(({ id }) => chargesOf(phone, id)),
  }).toEqual({ uncaught: [], dishes: [[['凯撒沙拉', 2]]], charges: [['WXPAY', 7500]] })
  return [...asked].filter((path) => path.startsWith('/hosts/') && !path.startsWith('/hosts/res/'))
}

let road: string[] | undefined

test.for(Object.keys(faults))(
  'one order and one charge, whichever request meets %s',
  { timeout: triesAll ? 1_800_000 : 180_000 },
  async (name) => {
    road ??= await walk()
    const paths = triesAll ? road : road.filter(spends)
    expect(paths.filter(spends)).toHaveLength(2)
    for (const path of paths)
      await expect.soft(walk({ path, trouble: faults[name] }), path).resolves.toBeDefined()
  },
)
