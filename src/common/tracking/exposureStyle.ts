import { rpx } from '@/common/base-core/metrics'
import { registerClasses } from '@/common/base-core/styleClasses'

// An empty probe would have no area to be seen.
registerClasses({ exposure_mini: { minWidth: rpx(1), minHeight: rpx(1) } })
