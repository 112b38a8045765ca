import { stateTraits } from '@/common/base-core/traits'

stateTraits({ requestsChangeCallerOptions: true, loginForAllBrands: true })
