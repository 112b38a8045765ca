import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'
import { webViewPage } from '@/tableordering/webView/page'

export const pages: BundlePage[] = [startPage, systemErrorPage, webViewPage]

export const defaultPage = '@/tableordering/ExtraWarehouse/TableorderingMain/index'
