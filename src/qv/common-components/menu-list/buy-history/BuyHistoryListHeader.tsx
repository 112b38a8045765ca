/*
 * Draws the title row of the bought products, a level two heading at the lower edge of a row with
 * a fixed height; without a name the row keeps its height and stays blank.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'

export function BuyHistoryListHeader({ nameCn = '' }: { nameCn?: string }) {
  return (
    <View style={styles.row}>
      <Text role="heading" aria-level={2} style={styles.name}>
        {nameCn}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    justifyContent: 'flex-end',
    height: rpx(ELEMENT_HEIGHTS.BUYED_HEADER),
    paddingHorizontal: rpx(24),
    backgroundColor: colors.surface,
  },
  name: { fontSize: rpx(24), lineHeight: rpx(34), fontWeight: '500', color: '#111' },
})
