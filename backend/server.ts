import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'
import { abTestApi } from './api/abTest'
import { addressesApi } from './api/addresses'
import { adsApi } from './api/ads'
import { agreementsApi } from './api/agreements'
import { cashierApi } from './api/cashier'
import { payChannelSite } from './api/cashierChannels'
import { orderActivitiesApi } from './api/orderDetails/activities'
import { afterSalesApi } from './api/orderDetails/afterSales'
import { orderContentApi } from './api/orderDetails/content'
import { orderGiftsApi } from './api/orderDetails/gifts'
import { lotterySite } from './api/orderDetails/lotteryPage'
import { ordersApi } from './api/orderDetails/orders'
import { partnerOrdersApi } from './api/orderDetails/partner'
import { orderPointsApi, pointsSite } from './api/orderDetails/points'
import { customerServiceSite } from './api/orderDetails/servicePage'
import { cartApi } from './api/ordering/carts'
import { couponApi } from './api/ordering/coupons'
import { cubeApi } from './api/ordering/cube'
import { menuApi } from './api/ordering/menu'
import { offerApi } from './api/ordering/offers'
import { productApi } from './api/ordering/products'
import { reminderApi } from './api/ordering/reminders'
import { startApi } from './api/ordering/start'
import { submitApi } from './api/ordering/submit'
import { orderListContentSite } from './api/orderList/content'
import { invoiceApi } from './api/orderList/invoices'
import { mallApi, mallPictureSite } from './api/orderList/mall'
import { orderListApi } from './api/orderList/orders'
import { questionnaireSite } from './api/orderList/questionnaires'
import { phoneSite } from './api/phone'
import { pictureSite } from './api/pictures'
import { geocoderSite } from './api/places'
import { pointsApi } from './api/points'
import { cashOrdersApi, prepaidTermsSite, rechargeCampaignsApi } from './api/recharge'
import { resourceSite } from './api/resources'
import { siteCodesApi } from './api/siteCodes'
import { storesApi } from './api/stores'
import { userApi } from './api/user'
import { apiSite } from './apiSite'
import { Broker } from './broker'
import { type Exchange, json, type Reply, readBody, type Site } from './http'
import { Chain } from './model/chain'
import { seedOrders } from './model/seedOrders'
import { withLetters } from './pictures/letters'
import { tileSite } from './pictures/mapTile'
import { type Trouble, Troubles } from './trouble'

export interface Backend {
  /** Answers a request for one of its addresses; false leaves it to others. */
  handle(request: IncomingMessage, response: ServerResponse): Promise<boolean>
  /** Takes a connection to the message broker; false leaves it to others. */
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean
  /** The restaurants, their menus and members: what every API tells of. */
  model: Chain
  trouble: Troubles
  broker: Broker
  close(): Promise<void>
}

const notFound = json({ message: 'there is nothing at this address' }, 404)

function send(response: ServerResponse, { status, type, body, maxAge }: Reply) {
  const cache = maxAge ? `public, max-age=${maxAge}` : 'no-store'
  response.writeHead(status, { 'Content-Type': type, 'Cache-Control': cache }).end(body)
}

/** Ends the connection in the middle of an answer; one that ends before it, a browser quietly asks again. */
function breakOff(response: ServerResponse) {
  response.writeHead(200, { 'Content-Length': 2 }).write('{', () => response.destroy())
}

/** A small restaurant chain behind the app's addresses, for development and tests. */
export function createBackend({ now = Date.now }: { now?: () => number } = {}): Backend {
  const model = new Chain(now)
  seedOrders(model)
  const trouble = new Troubles()
  const broker = new Broker()

  const apis = apiSite(model, trouble, [
    userApi(model),
    storesApi(model),
    addressesApi(model),
    startApi(model),
    menuApi(model),
    productApi(model),
    cartApi(model),
    offerApi(model),
    cubeApi(model),
    couponApi(model),
    submitApi(model),
    reminderApi(model),
    cashierApi(model),
    ordersApi(model),
    afterSalesApi(model),
    orderActivitiesApi(model),
    orderGiftsApi(model),
    orderPointsApi(model),
    orderContentApi(model),
    partnerOrdersApi(model),
    orderListApi(model),
    invoiceApi(model),
    mallApi(model),
    pointsApi(model),
    rechargeCampaignsApi(model),
    cashOrdersApi(model),
    siteCodesApi(model),
    adsApi,
    abTestApi,
    agreementsApi,
  ])
  const questionnaires = questionnaireSite(model)
  const lottery = lotterySite(model)
  const payChannels = payChannelSite(model)
  const sites = new Map<string, (exchange: Exchange, trouble?: Trouble) => ReturnType<Site>>([
    [
      'hosts',
      (exchange, met) =>
        resourceSite(exchange) ??
        customerServiceSite(exchange) ??
        orderListContentSite(exchange) ??
        mallPictureSite(exchange) ??
        questionnaires(exchange) ??
        lottery(exchange) ??
        pointsSite(exchange) ??
        payChannels(exchange) ??
        prepaidTermsSite(exchange) ??
        geocoderSite(exchange) ??
        apis(exchange, met),
    ],
    ['pictures', pictureSite(model)],
    ['productoperation', pictureSite(model)],
    ['tiles', tileSite],
    ['phone', phoneSite(model)],
    ['trouble', trouble.site],
  ])

  return {
    model,
    trouble,
    broker,
    async handle(request, response) {
      const [path, query = ''] = (request.url ?? '/').split(/\?(.*)/s)
      const folder = path.split('/')[1]
      const site = sites.get(folder)
      if (!site) return false
      const met = folder === 'trouble' ? undefined : trouble.meet(path)
      const body = await readBody(request)
      if (met?.delay) await wait(met.delay)
      if (met?.dropped) breakOff(response)
      else if (met?.status) response.writeHead(met.status).end()
      else if (met?.unreadable) response.end('<html>')
      else if (body === undefined) send(response, json({ message: 'the body is too large' }, 413))
      else {
        const exchange = { method: request.method ?? 'GET', path, query, headers: request.headers, body }
        const reply = (await site(exchange, met)) ?? notFound
        if (reply.type === 'image/svg+xml') reply.body = await withLetters(reply.body)
        if (met?.lost) breakOff(response)
        else send(response, reply)
      }
      return true
    },
    upgrade(request, socket, head) {
      if (request.url?.split('?')[0] !== '/mqtt') return false
      broker.upgrade(request, socket, head)
      return true
    },
    close: () => broker.close(),
  }
}
