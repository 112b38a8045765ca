import { Performance } from '@table/tracking/Performance'
import { register } from '@/common/base-core/moduleRegistry'
import { BundleErrorHandler, ErrorHandler, ErrorHandlerBase } from '@/common/tracking/ErrorHandler'
import { Reporter } from './Reporter'

ErrorHandler.onReport = (text) => Reporter.insert({ ptMsg: text }, Reporter.JSERR)

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonException'
register(`${published}HandlerIndexrn`, { ErrorHandlerBase })
register(`${published}ErrorHandler`, { default: ErrorHandler, ErrorHandler: BundleErrorHandler })
register(published, { ErrorHandler, Reporter, Performance })
