import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'

export const pages: BundlePage[] = [startPage, systemErrorPage]

export const defaultPage = '@/tableordering/ExtraWarehouse/TableorderingMain/index'
