import { uiService } from '@/common/base-core/hostServices'
import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { GlobalData } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/globalData'
import { ownOffers } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/ownOffers'
import {
  ordersState,
  tableOrder,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { scannedStoreCode } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/store'
import {
  agrees,
  showToast,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import type {
  TableOrder,
  TableOrderItem,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/order'

type ScannedTable = Record<string, string | undefined>

/** The parameters of the address that is printed on a table; an empty record for anything else. */
function parseTableCode(text: string): ScannedTable {
  return URL.canParse(text) ? Object.fromEntries(new URL(text).searchParams) : {}
}

const isPlaced = ({ isPlacedItem }: TableOrderItem) => isPlacedItem === 1

/** Dishes stay at the table that they were chosen for, but deskmates are not to pay for what somebody leaves behind. */
function whatBecomesOf(open: TableOrderItem[]) {
  const { isPreOrdering, orderUserId, userList } = ordersState()
  if (isPreOrdering) return '已选的餐品会带到新餐桌'
  if (userList.length < 2) return '已选的餐品留在本桌，需要在新餐桌重新选购'
  const isOwn = open.some(({ userInfo }) => userInfo?.id === orderUserId)
  return isOwn && '您选的餐品会从本桌移除，需要在新餐桌重新选购'
}

/** What the diner has brought to the order comes along once the new table is joined. */
function agreesToLeave({ items }: TableOrder) {
  const offers = ownOffers()
  const open = items.filter((item) => !isPlaced(item))
  const parts = [
    open.length > 0 && whatBecomesOf(open),
    items.some(isPlaced) && '已下单的餐品仍在本桌结账',
    offers.length > 0 && `您使用的${offers.join('、')}会退回，可在新餐桌使用`,
  ]
  return agrees(
    { title: '确认换到新的餐桌吗？', mes: parts.filter(Boolean).join('；') },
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
  const order = tableOrder()
  if (order?.items.length && !isSameTable && !(await agreesToLeave(order))) return
  const start = nav.getCurrentPages().find(({ name }) => name?.includes('Tableordering'))
  if (!start) return nav.reLaunch(tablePages.welcome, scanned)
  return nav.__navigateTo(tablePages.welcome, {
    ...scanned,
    replaceRoute: true,
    replaceRouteName: start.name,
  })
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsScanQrrn', { default: scanTableQrCode })
