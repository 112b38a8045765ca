/*
 * Fills the mall's tab with a fixed set of purchases and draws the pictures of the goods as SVG.
 * Each purchase names its age, its states and the ids of its goods; from these an entry is built
 * by looking the ids up in the table of goods. The picture site finds the same ids at the end of
 * the requested address, so a new product needs only an entry in that table to have a picture.
 */
import { day } from '@/common/base-core/utilities/durations'
import type { MallEntry, MallPage } from '@/qv/newOrderList/wire'
import type { Site } from '../../http'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { Refusal } from '../../model/Refusal'
import type { ApiFamily } from '../family'
import { pageOf } from './orders'

/** The mall is another system; this much of it fills its tab. Prices are V-gold and fen. */
const goods = {
  mug: {
    name: '比萨造型陶瓷马克杯',
    gold: 600,
    fen: 1990,
    drawing:
      '<path d="M66 42h6a11 11 0 0 1 0 22h-6" fill="none" stroke="#d62f35" stroke-width="6"/><path d="M24 30h44v36a10 10 0 0 1-10 10H34a10 10 0 0 1-10-10z" fill="#d62f35"/><path d="M36 44q10-6 20 0L46 66z" fill="#fbd983"/>',
  },
  bag: {
    name: '联名款帆布托特包',
    gold: 880,
    fen: 2900,
    drawing:
      '<path d="M38 42V32a12 12 0 0 1 24 0v10" fill="none" stroke="#b08a5a" stroke-width="4"/><path d="M26 38h48l4 42H22z" fill="#e9d5b3"/><circle cx="50" cy="60" r="10" fill="#d62f35"/>',
  },
  badge: {
    name: '限定徽章',
    gold: 0,
    fen: 0,
    drawing:
      '<circle cx="50" cy="50" r="28" fill="#f5b53f"/><path d="M50 32l5 12 13 1-10 9 3 13-11-7-11 7 3-13-10-9 13-1z" fill="#fff"/>',
  },
  voucher: {
    name: '20元代金券',
    gold: 500,
    fen: 0,
    drawing:
      '<path d="M16 30h68v14a6 6 0 0 0 0 12v14H16V56a6 6 0 0 0 0-12z" fill="#d62f35"/><text x="50" y="58" font-size="22" font-weight="bold" font-family="sans-serif" text-anchor="middle" fill="#fff">¥20</text>',
  },
}

/**
 * The type admits a purchase without ids, but `mallEntry` reads the price of the first one, so
 * each purchase must name at least one product.
 */
type Purchase = [daysAgo: number, orderStatus: string, itemStatus: string, ...ids: (keyof typeof goods)[]]

/**
 * Nothing sorts these later, so they must stand newest first. An age may be a fraction: 0.01 days
 * is a little over 14 minutes.
 */
const purchases: Purchase[] = [
  [0.01, 'ORDER_CREATED', 'ITEM_TO_PROCESS', 'mug'],
  [2, 'ORDER_PROCESSING', 'ITEM_PROCESSING', 'bag', 'badge'],
  [9, 'ORDER_PAID_SUCCESS', 'ITEM_COMPLETED', 'voucher'],
  [26, 'ORDER_COMPLETED', 'ITEM_COMPLETED', 'mug'],
  [130, 'ORDER_DELETED', 'ORDER_DELETED', 'bag'],
]

function mallEntry(
  orderId: string,
  orderTime: number,
  [, orderStatus, itemStatus, ...ids]: Purchase,
): MallEntry {
  // The first product's price stands for the whole order; nothing is added up. For the bag with
  // its badge that gives 880 and 2900, which is right because the badge costs 0.
  const [first] = ids
  return {
    orderId,
    orderTime,
    orderStatus,
    orderType: 'ordinaryOrder',
    kgold: goods[first].gold,
    subTotal: goods[first].fen,
    orderItems: ids.map((id) => ({
      orderId: `${orderId}-${id}`,
      orderStatus: itemStatus,
      prodName: goods[id].name,
      kgold: goods[id].gold,
      totalPrice: goods[id].fen,
      quantity: '1.0',
    })),
    remote: {
      orderItems: ids.map((id) => ({
        isProm: id === first ? 'N' : 'Y',
        productChannelType: id === 'voucher' ? '1' : '4',
        productPojo: { productId: id, couponType: id === 'voucher' ? 'CouponsToBuy' : undefined },
      })),
    },
  }
}

export function mallApi(chain: Chain): ApiFamily {
  // Taken once, when the API is set up, so that a purchase keeps its time from one request to the
  // next instead of moving along with the clock.
  const openedAt = chain.now()
  // Members below level 4 have bought nothing. The id joins the user code and the place in the
  // list, so the third purchase of user `u7` is `Mu72` on every request.
  const ordersOf = ({ level, userCode }: Member) =>
    (level < 4 ? [] : purchases).map((purchase, place) =>
      mallEntry(`M${userCode}${place}`, Math.round(openedAt - purchase[0] * day), purchase),
    )
  return {
    bases: ['vmall'],
    loginOver: () => new Refusal('121904', '登录已过期，请重新登录'),
    failure: ({ code, message }) => ({ errCode: String(code), msg: message }),
    routes: {
      'POST /vmallapi/order/all': ({ session: { member }, params }) => {
        // All entries are built before the page is cut, since `total` counts the whole list: page
        // 2 at 3 per page brings 2 entries and a total of 5.
        const all = ordersOf(member)
        const data: MallPage = {
          orders: pageOf(all, params.pageNum, params.pageSize).entries,
          total: all.length,
        }
        return { errCode: '0', data }
      },
    },
  }
}

export const mallPictureSite: Site = ({ path }) => {
  // Whatever stands between the prefix and the file name is ignored, so
  // `/hosts/vmallimg/x/mug_list.png` finds the mug.
  const found = Object.entries(goods).find(
    ([id]) => path.startsWith('/hosts/vmallimg/') && path.endsWith(`/${id}_list.png`),
  )
  if (!found) return
  const body = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="200" height="200">${found[1].drawing}</svg>`
  // The address ends in .png but the body is SVG, so the type has to say so for the picture to be
  // drawn.
  return { status: 200, type: 'image/svg+xml', body, maxAge: 3600 }
}
