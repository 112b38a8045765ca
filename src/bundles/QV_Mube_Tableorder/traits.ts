import { stateTraits } from '@/common/base-core/traits'

stateTraits({ contentForListedScopesOnly: true, animationReportsUnfiltered: true, useCashierCommon: true })
