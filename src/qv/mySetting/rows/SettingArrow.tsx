import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

/** The arrow at the end of a settings row. */
export const SettingArrow = () => (
  <Svg viewBox="0 0 14 24" fill="none" stroke="#c2c2c2" strokeWidth={2.6} style={styles.arrow}>
    <path d="M2 2L12 12L2 22" strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
)

const styles = StyleSheet.create({ arrow: { width: rpx(14), height: rpx(24), marginLeft: rpx(12) } })
