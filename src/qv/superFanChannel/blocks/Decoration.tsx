import { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { BlockProps } from '@/qv/superFanChannel/wire'

/** Room between two blocks. */
export const Decoration = ({ data }: BlockProps<'Decoration'>) => (
  <View style={{ width: rpx(702), height: rpx(data.configObj.heightInterval || 16) }} />
)
