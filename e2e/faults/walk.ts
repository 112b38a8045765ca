import { setTimeout as wait } from 'node:timers/promises'
import { expect } from 'vitest'
import type { Trouble } from '../../backend/trouble'
import type { Phone } from '../phone'
import { followMenuLink } from '../steps/ordering'
import { dish, goOnToPaidOrder, member } from '../steps/patientCustomer'
import { chargesOf } from '../steps/paying'

export interface RoadRequest {
  path: string
  /** How often the road has asked this path before. */
  after: number
  /** Only the APIs know logins and error codes; a file or a channel's side of a payment does not. */
  isApi: boolean
}

/** How long the customer stays on the order's page for a request that is still to come. */
const stay = 5000

/** Walks the main road, checks the books, and answers what the app asked, in order. */
export async function walk(phone: Phone, troubles: [path: string, trouble: Trouble][] = []) {
  const { model, trouble } = phone.server.backend
  for (const store of model.stores) store.soldOut.clear()
  for (const [path, asked] of troubles) trouble.ask(path, asked)
  const before = new Set(model.orders.all())
  const road: RoadRequest[] = []
  const uncaught: string[] = []
  phone.page.on('request', (request) => {
    const path = new URL(request.url()).pathname
    if (!path.startsWith('/hosts/') || request.resourceType() === 'image') return
    const after = road.filter((earlier) => earlier.path === path).length
    road.push({ path, after, isApi: 'zrsv' in request.headers() })
  })
  phone.page.on('pageerror', (error) => uncaught.push(error.stack ?? error.message))

  const app = await followMenuLink(phone, { member })
  await goOnToPaidOrder(phone, app)
  const isAhead = () => troubles.some(([, asked]) => trouble.isAhead(asked))
  for (const end = performance.now() + stay; isAhead() && performance.now() < end; ) await wait(100)
  await goOnToPaidOrder(phone, app)

  const orders = model.orders.of(model.members.find(member)!).filter((order) => !before.has(order))
  const books = {
    uncaught,
    dishes: orders.map(({ bill }) => bill.lines.map(({ made, quantity }) => [made.product.name, quantity])),
    charges: orders.flatMap(({ id }) => chargesOf(phone, id)),
  }
  expect(books, JSON.stringify(books)).toEqual({
    uncaught: [],
    dishes: [[[dish, 2]]],
    charges: [['WXPAY', 7500]],
  })
  return road
}
