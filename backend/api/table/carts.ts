import type { LineChange } from '@table/wire/cartCalls'
import { CODE } from '@table/wire/codes'
import { sumOf, yuan } from '@/common/base-core/number'
import { listOf } from '@/common/base-core/utilities/listOf'
import type { ItemChange } from '@/qv/ordering/wire/cart'
import { isNamed, openLines } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Diner } from '../../model/diners'
import { replacedBy } from '../../model/lostItems'
import { menuPriceOf, productIdOf } from '../../model/makeup'
import { twoForOne } from '../../model/offers/twoForOne'
import type { Product } from '../../model/products'
import { isSpiceLevel, menuAt } from '../../model/saleRules'
import { isOpenAt } from '../../model/storeRules'
import type { Table, TableNews } from '../../model/table'
import { frontExtendOf, itemChangeOf } from './choices'
import { refused, tableFamily } from './family'
import { tell } from './news'
import { removedPromotions, tableOrder } from './orderRecord'

/** A table that has paid or was cleared takes no more changes. */
export function checkOpen(chain: Chain, table: Table) {
  if (table.clearedAt !== undefined) throw refused('餐桌已清台，请重新扫码点餐', CODE.TABLE_CLEARED)
  if (!table.isOver) return
  const isPaid = table.order?.paidAt !== undefined && chain.orders.stage(table.order) !== 'cancelled'
  throw isPaid
    ? refused('订单已支付', CODE.ORDER_PAID)
    : refused('订单已关闭，请重新扫码点餐', CODE.TABLE_CLEARED)
}

/** While a part of the bill is paid, it stays as it is. */
export function checkChangeable(chain: Chain, table: Table) {
  checkOpen(chain, table)
  const paid = sumOf(table.order?.payments ?? [], ({ amount }) => amount)
  if (table.order && chain.payments.isOnItsWay(table.order))
    throw refused('支付结果确认中，暂不能修改', CODE.CANNOT_REOPEN)
  if (paid > 0) throw refused(`本单已支付¥${yuan(paid)}，付清余款前不能修改`, CODE.CANNOT_REOPEN)
}

/** Of two for one, the free one is marked as in the order. */
const codeOf = ({ promotionCode, discountRelFlag }: LineChange) =>
  promotionCode === twoForOne.code && Number(discountRelFlag) === 1 ? twoForOne.giftCode : promotionCode

export function tableCartApi(chain: Chain) {
  /** Makes a change and tells the others. */
  function change(table: Table, diner: Diner, news: TableNews, make: () => void) {
    checkChangeable(chain, table)
    const { awaitsPayment } = table
    make()
    tell(chain, table, diner, news)
    if (awaitsPayment) tell(chain, table, diner, 'amount')
  }

  /** With what has fallen off it since the diner was last told. */
  const orderFor = (table: Table, diner: Diner, isSettling: boolean) => ({
    ...tableOrder(chain, table, diner, isSettling),
    removedUsedPromotion: removedPromotions(table, diner),
  })

  return tableFamily(chain, {
    getShoppingCart: ({ table, diner, params }) => {
      checkOpen(chain, table)
      return orderFor(table, diner, params.mergeExtendOrder === 1)
    },

    updateShoppingCart: ({ table, diner, params }) => {
      const lines = listOf(params.items).filter((line) => typeof line?.linkId === 'string')
      const items = lines.map((line) => ({
        ...itemChangeOf(chain, line),
        promotionCode: codeOf(line),
        notes: { frontExtend: frontExtendOf(line), childrenClassId: line.childrenClassId },
        replaces: line.replaces,
      }))
      const [first] = items
      if (!first) throw refused('请选择餐品')
      const product = chain.product(productIdOf(first.linkId))
      if (product && first.quantity > 0 && table.isOver)
        table.lost.noteRefused(diner, product, first.quantity)
      checkOpen(chain, table)
      if (product?.forMembers && !diner.member)
        throw refused(`${product.name}为会员专享，请先登录`, CODE.MEMBERS_ONLY)
      const { menuPrice, replaces } = lines[0]
      if (replaces && !openLines(table.cart).some((line) => isNamed(line, replaces)))
        throw refused('您的菜品发生变化，请重新确认', CODE.LINES_GONE)
      if (product && first.quantity > 0) checkOnSale(chain, table, product)
      if (product && isServed(table, first)) throw refused(`${product.name}已下单，不能再减少`)
      const price = product && menuPriceOf(product, lines[0].linkId)
      if (product && price && menuPrice !== undefined && first.quantity > 0 && price > menuPrice)
        throw refused(`${product.name}的价格已更新为¥${yuan(price)}，请重新选购`, CODE.PRICE_CHANGED)
      const level = first.quantity > 0 && product && isSpiceLevel(product) ? product : undefined
      const added = level ? 'spiciness' : 'added'
      change(table, diner, first.quantity > 0 ? added : 'reduced', () =>
        table.change(diner, items, level && replacedBy(level.name)),
      )
      return orderFor(table, diner, lines[0].mergeExtendOrder === 1)
    },

    useBatchReduceItems: ({ table, diner, params }) => {
      const items = listOf(params.items).map(({ itemId, quantity }) => {
        const line = table.bill.lines.find(({ id }) => id === itemId)
        if (!line) throw refused('您的菜品发生变化，请重新确认', CODE.LINES_GONE)
        if (line.placedAt || quantity > line.quantity)
          throw refused('您的菜品发生变化，请重新确认', CODE.LINES_CHANGED)
        return { id: itemId, linkId: line.made.product.linkId, quantity: -Math.abs(quantity) }
      })
      change(table, diner, 'reduced', () => table.change(diner, items))
      return tableOrder(chain, table, diner)
    },

    cleanShoppingCar: ({ table, diner }) => {
      const open = table.cart.lines.filter(({ placedAt }) => !placedAt)
      if (open.length === 0) throw refused('购物车暂无可清空的餐品', CODE.CANNOT_CLEAR)
      if (open.some((line) => line.diner !== diner && isChoosing(chain, line.diner)))
        throw refused('同桌正在点餐中，无法清空购物车', CODE.MATE_IS_CHOOSING)
      change(table, diner, 'cleared', () => table.clearCart(diner))
      return {}
    },
  })
}

/** Whoever is refused so has an old menu before them. */
function checkOnSale(chain: Chain, { cart: { store } }: Table, product: Product) {
  if (!isOpenAt(store, chain.now())) throw refused('餐厅已打烊，不能再加菜了')
  if (store.soldOut.has(product.linkId)) throw refused(`${product.name}已售罄`, CODE.SOLD_OUT)
  if (!menuAt(chain, store, chain.now()).products.includes(product))
    throw refused(`${product.name}此时段不售卖`, CODE.SOLD_OUT)
}

/** What is to be taken off is with the kitchen already: a deskmate has placed the order meanwhile. */
function isServed({ cart }: Table, { id, linkId, quantity }: ItemChange): boolean {
  if (quantity >= 0) return false
  const meant = cart.lines.filter((line) => (id ? isNamed(line, id) : line.made.product.linkId === linkId))
  return meant.length > 0 && meant.every(({ placedAt }) => placedAt)
}

/** How long after the last dish a diner still counts as choosing. */
const pause = 60_000

const isChoosing = (chain: Chain, diner: Diner | undefined) =>
  diner !== undefined && chain.now() - (diner.changedAt ?? 0) < pause
