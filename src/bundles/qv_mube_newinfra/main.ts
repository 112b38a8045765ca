import './traits'
import { describeApp } from '@/common/base-core/shell/appConfig'
import { packageEnv } from '@/common/base-core/shell/packageEnv'
import { startBundle } from '@/common/base-core/shell/startBundle'
import { defaultPage, pages } from './pages'
import { setUp } from './setUp'

startBundle({
  appConfig: describeApp({ pages, defaultPage, packageEnv: { ...packageEnv, labelName: 'delivery' } }),
  pages,
  setUp,
})
