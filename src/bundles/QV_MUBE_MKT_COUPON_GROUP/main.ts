import '@/platform/lazyStyles'
import './traits'
import { startBundle } from '@/common/base-core/shell/startBundle'
import { pages, window } from './pages'
import { setUp } from './setUp'

startBundle({ pages, window, setUp })
