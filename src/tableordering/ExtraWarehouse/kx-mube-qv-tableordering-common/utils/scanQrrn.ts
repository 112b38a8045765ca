import { uiService } from '@/common/base-core/hostServices'
import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { GlobalData } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/globalData'
import { tableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { scannedStoreCode } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/store'
import {
  agrees,
  showToast,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'

type ScannedTable = Record<string, string | undefined>

/** The parameters of the address that is printed on a table; an empty record for anything else. */
function parseTableCode(text: string): ScannedTable {
  return URL.canParse(text) ? Object.fromEntries(new URL(text).searchParams) : {}
}

/** What was chosen lies on the table that it was chosen for. */
const agreesToLeaveDishes = () =>
  agrees(
    {
      title: '确认换到新的餐桌吗？',
      mes: '本桌已选的餐品不会带过去，需要在新餐桌重新选购；已下单的餐品仍在本桌结账',
    },
    { text: '留在本桌' },
    { text: '确认换桌', color: true },
  )

/** Scans another table's code. Its welcome page takes the place of everything that belongs to this one. */
export async function scanTableQrCode(parse: (text: string) => ScannedTable = parseTableCode) {
  const text = await uiService?.scanQRCode().catch(() => undefined)
  // The diner has given up.
  if (!text) return
  const scanned = parse(text)
  if (!scanned.p || !scanned.storecode) return showToast('扫码失败,请选择正确二维码', 3000)
  const isSameTable = scanned.p.toUpperCase() === `${scannedStoreCode()}_${GlobalData.tableID}`.toUpperCase()
  if (tableOrder()?.items.length && !isSameTable && !(await agreesToLeaveDishes())) return
  const start = nav.getCurrentPages().find(({ name }) => name?.includes('Tableordering'))
  if (!start) return nav.reLaunch(tablePages.welcome, scanned)
  return nav.__navigateTo(tablePages.welcome, {
    ...scanned,
    replaceRoute: true,
    replaceRouteName: start.name,
  })
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsScanQrrn', { default: scanTableQrCode })
