import { uiService } from '@/common/base-core/hostServices'
import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { showToast } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'

type ScannedTable = Record<string, string | undefined>

/** The parameters of the address that is printed on a table; an empty record for anything else. */
function parseTableCode(text: string): ScannedTable {
  return URL.canParse(text) ? Object.fromEntries(new URL(text).searchParams) : {}
}

/** Scans another table's code. Its welcome page takes the place of everything that belongs to this one. */
export async function scanTableQrCode(parse: (text: string) => ScannedTable = parseTableCode) {
  const text = await uiService?.scanQRCode().catch(() => undefined)
  // The diner has given up.
  if (!text) return
  const scanned = parse(text)
  if (!scanned.p || !scanned.storecode) return showToast('扫码失败,请选择正确二维码', 3000)
  const start = nav.getCurrentPages().find(({ name }) => name?.includes('Tableordering'))
  if (!start) return nav.reLaunch(tablePages.welcome, scanned)
  return nav.__navigateTo(tablePages.welcome, {
    ...scanned,
    replaceRoute: true,
    replaceRouteName: start.name,
  })
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsScanQrrn', { default: scanTableQrCode })
