import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'
import { webViewPage } from '@/qv/webView/page'

export const pages: BundlePage[] = [startPage, systemErrorPage, webViewPage]

export const defaultPage = '@/qv/ordering/menu/menu'
