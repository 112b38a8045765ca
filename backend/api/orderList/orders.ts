/*
 * Answers the order list's calls about a member's orders, table orders, order details, the rider
 * and the questionnaires. Handlers take orders from the chain, narrow them down by the request's
 * parameters and leave the shape of each record to the builders in records. Calls about a single
 * order go through `ownOrder`, which throws unless the order concerns the member. Results are
 * wrapped with errCode 0, and `failure` shapes refusals.
 */
import { clamp } from '@/common/base-core/number'
import { timeOf } from '@/common/base-core/utilities/clock'
import type { OrderPage, RiderPosition, ScanPage } from '@/qv/newOrderList/wire'
import { seal } from '../../fieldCipher'
import type { Chain } from '../../model/chain'
import { concerns, type Order } from '../../model/orders'
import { riderOf } from '../../model/riders'
import type { ApiFamily, Call } from '../family'
import { unknownOrder } from '../orderDetails/family'
import { questionnaireOf } from './questionnaires'
import { brandOf, orderDetail, orderEntry, scanEntry } from './records'

const channelOf = (order: Order) => (order.retail ? '83' : '1')

const scenes = { delivery: 'DELIVERY', takeout: 'CARRYOUT', table: 'STORE' }

/** One page of a list, as a request asks for it. */
export function pageOf<Entry>(all: Entry[], asked: unknown, size: unknown) {
  // Missing, zero or unreadable values fall back to page 1 and 20 entries, and a negative page
  // becomes 1. Page 2 of 20 takes the entries from index 20 up to, but not including, 40; a size
  // of 200 is cut to 50.
  const [pageNo, pageSize] = [Math.max(1, Number(asked) || 1), clamp(Number(size) || 20, 1, 50)]
  return { entries: all.slice((pageNo - 1) * pageSize, pageNo * pageSize), pageNo, pageSize }
}

export function ownOrder(chain: Chain, { session, params }: Call): Order {
  const order = chain.orders.find(params.orderId)
  // An unknown id and somebody else's order get the same refusal, so the answer does not tell that
  // the order exists.
  if (!order || !concerns(order, session.member)) throw unknownOrder()
  return order
}

/** The member's orders as the order list asks for them. */
export function orderListApi(chain: Chain): ApiFamily {
  const ordersOf = ({ session }: Call) => chain.orders.of(session.member)

  function queryOrderList(call: Call): OrderPage {
    const { token, thirdUserId, brand, searchChannelId, ignoreChannelId } = call.params
    // Whole items are compared, so `83` is not found in `183`. A missing list becomes the text
    // `undefined`: without `brand` no order matches, while without `ignoreChannelId` none is left
    // out.
    const names = (list: unknown, name: string) => String(list).split(',').includes(name)
    // Only members order here, so a guest's phone has no orders.
    const found = (!token && thirdUserId ? [] : ordersOf(call)).filter(
      (order) =>
        names(brand, brandOf(order)) &&
        !names(ignoreChannelId, channelOf(order)) &&
        (!searchChannelId || names(searchChannelId, channelOf(order))),
    )
    const { entries, pageNo, pageSize } = pageOf(found, call.params.pageNo, call.params.pageSize)
    // With 21 orders at 20 a page there are 2 pages, and only the first has more. An empty list
    // has 0 pages.
    const totalPage = Math.ceil(found.length / pageSize)
    // Only the orders on the page that is sent become known, not all that were found.
    for (const order of entries) order.isKnown = true
    const datas = entries.map((order) => orderEntry(chain, order))
    return { datas, hasMore: pageNo < totalPage, pageNo, pageSize, totalNum: found.length, totalPage }
  }

  function queryScanOrderList(call: Call): ScanPage {
    // The request names whole hours, so an end of 12 o'clock is stretched to 12:59:59 and takes in
    // that entire hour.
    const [from, until] = [`${call.params.startTime}:00:00`, `${call.params.endTime}:59:59`].map(timeOf)
    const found = ordersOf(call).filter(
      ({ kind, placedAt }) => kind === 'table' && placedAt >= from && placedAt <= until,
    )
    // Of a shared table the order may stand in a deskmate's name.
    const memberLevel = call.session.member.level
    // The level is written after the spread so that it replaces the one in the entry, which
    // belongs to the order's owner.
    return { list: found.map((order) => ({ ...scanEntry(chain, order), memberLevel })), hasMore: false }
  }

  function getRiderPosition(call: Call): RiderPosition {
    const rider = riderOf(chain, ownOrder(chain, call))
    // Having no rider is an ordinary answer here, not a refusal.
    if (!rider) return {}
    const { latitude, longitude } = rider.position
    return { riderPhone: seal(rider.phone), lat: seal(String(latitude)), lng: seal(String(longitude)) }
  }

  function queryAllQuestionnaire(call: Call) {
    const ofScene = ordersOf(call).filter(({ kind }) => scenes[kind] === call.params.scene)
    // Orders without a questionnaire turn into an empty array, which flatMap drops from the list.
    return { list: ofScene.flatMap((order) => questionnaireOf(chain, order, call.headers) ?? []) }
  }

  const answer = (data: (call: Call) => unknown) => (call: Call) => ({ errCode: 0, data: data(call) })
  return {
    bases: ['apporder/api'],
    failure: ({ code, message }) => ({ errCode: Number(code), errMsg: message }),
    routes: {
      'POST /order/queryOrderList': answer(queryOrderList),
      'POST /order/queryScanOrderList': answer(queryScanOrderList),
      'POST /order/orderDetail': answer((call) => orderDetail(chain, ownOrder(chain, call))),
      'POST /restaurant/getRiderPosition': answer(getRiderPosition),
      'GET /order/queryAllQuestionnaire': answer(queryAllQuestionnaire),
    },
  }
}
