import { tablePages } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { ownOffers } from '@table/state/offers/ownOffers'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { agrees, showToast } from '@table/utils/dialogs'
import type { TableOrder } from '@table/wire/order'
import { uiService } from '@/common/base-core/hostServices'
import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'

type ScannedTable = Record<string, string | undefined>

/** The parameters of the address that is printed on a table; an empty record for anything else. */
function parseTableCode(text: string): ScannedTable {
  return URL.canParse(text) ? Object.fromEntries(new URL(text).searchParams) : {}
}

/** What the diner has chosen and brought comes along once the new table is joined, unless its kitchen is another one. */
function agreesToLeave({ items }: TableOrder, isSameStore: boolean, seat: string) {
  const offers = ownOffers()
  const { orderUserId } = ordersState()
  const open = items.filter(({ isPlacedItem }) => isPlacedItem !== 1)
  const own = open.filter(({ userInfo }) => userInfo?.id === orderUserId)
  const parts = [
    own.length > 0 && (isSameStore ? '您选的餐品会带到新餐桌' : '您选的餐品需要在新餐桌重新选购'),
    own.length < open.length && '同桌选的留在本桌，一起换桌请同桌也扫新餐桌的码',
    open.length < items.length && '已下单的餐品仍在本桌结账',
    offers.length > 0 && `您使用的${offers.join('、')}会退回，可在新餐桌使用`,
  ]
  return agrees(
    { title: `确认换到${seat}桌吗？`, mes: parts.filter(Boolean).join('；') },
    { text: '留在本桌' },
    { text: '确认换桌', color: true },
  )
}

/** Scans another table's code. Its welcome page takes the place of everything that belongs to this one. */
export async function scanTableQrCode(parse: (text: string) => ScannedTable = parseTableCode) {
  const text = await uiService?.scanQRCode().catch(() => undefined)
  // The diner has given up.
  if (!text) return
  const scanned = parse(text)
  if (!scanned.p || !scanned.storecode) return showToast('扫码失败,请选择正确二维码', 3000)
  const isSameTable = scanned.p.toUpperCase() === `${scannedStoreCode()}_${GlobalData.tableID}`.toUpperCase()
  const isSameStore = scanned.storecode.toUpperCase() === scannedStoreCode()
  const order = tableOrder()
  const seat = scanned.p.slice(scanned.p.indexOf('_') + 1)
  if (order?.items.length && !isSameTable && !(await agreesToLeave(order, isSameStore, seat))) return
  const start = nav.getCurrentPages().find(({ name }) => name?.includes('Tableordering'))
  if (!start) return nav.reLaunch(tablePages.welcome, scanned)
  return nav.__navigateTo(tablePages.welcome, {
    ...scanned,
    replaceRoute: true,
    replaceRouteName: start.name,
  })
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsScanQrrn', { default: scanTableQrCode })
