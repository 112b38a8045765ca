import { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from './QVIcon'

/** The mark by which a sheet is closed; the button around it is its owner's. */
export function CloseDisc() {
  return (
    <View style={disc}>
      <QVIcon type="close" size={44} color={colors.textSoft} />
    </View>
  )
}

const disc = {
  width: rpx(48),
  height: rpx(48),
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: rpx(24),
  backgroundColor: colors.page,
} as const
