import '@/platform/lazyStyles'
import './traits'
import { startBundle } from '@/common/base-core/shell/startBundle'
import { defaultPage, pages } from './pages'
import { setUp } from './setUp'

startBundle({ pages, defaultPage, setUp })
