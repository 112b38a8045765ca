import '@/platform/lazyStyles'
import './traits'
import { startBundle } from '@/common/base-core/shell/startBundle'
import { defaultPage, pages, window } from './pages'
import { setUp } from './setUp'

startBundle({ pages, window, defaultPage, labelName: 'delivery', setUp })
