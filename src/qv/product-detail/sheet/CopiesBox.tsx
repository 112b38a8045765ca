/*
 * Wraps the shared count box in the theme's colour, with a label in front if there is room. Other
 * props pass straight through to the box.
 */
import { StyleSheet, Text, View } from 'react-native'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVCountBox, type QVCountBoxProps } from '@/qv/common-components/common/count-box/QVCountBox'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

/** How many copies go into the cart. Between two buttons there is no room for the label. */
export function CopiesBox({ hasLabel = true, ...box }: QVCountBoxProps & { hasLabel?: boolean }) {
  // With a minimum of 3 the minus button is given a toast that names 3 copies; with 1 it gets no
  // handler.
  const { minLimit = 1 } = box
  const primary = ThemeColorManager.getPrimaryColor()
  // The order of props matters: the caller's may replace the colours and the toast, but minLimit
  // comes last so that an undefined one can't undo the default.
  return (
    <View role="group" aria-label="数量" style={styles.row}>
      {hasLabel && <Text style={styles.label}>数量</Text>}
      <QVCountBox
        plusStyle={{ backgroundColor: primary, borderColor: primary }}
        minusIconColor={primary}
        minusDisableClick={minLimit > 1 ? () => layoutService.toast(`餐品需${minLimit}份起购`) : undefined}
        {...box}
        minLimit={minLimit}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(16), marginRight: rpx(24) },
  label: { fontSize: rpx(28), color: colors.text },
})
