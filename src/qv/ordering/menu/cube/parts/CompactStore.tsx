/*
 * Draws the main title from the store's display details beside an arrow, as one button that opens
 * the address choice with 'list'.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { onChangeAddress } from '@/qv/ordering/menu/placeActions'

/** Says in the navigation bar where the order goes, while the cube takes the menu's header away with it. */
export function CompactStore() {
  const place = useAppSelector((state) => state.store_data.storeShowInfos.mainTitle)
  return (
    <Pressable role="button" style={styles.line} onPress={() => onChangeAddress('list')}>
      <Text numberOfLines={1} style={styles.place}>
        {place}
      </Text>
      <QVIcon type="arrow-right" size={28} color={colors.text} />
    </Pressable>
  )
}

/**
 * The line takes the width left in the bar, and the name may shrink within it, so a long one is
 * cut short and the arrow stays visible.
 */
const styles = StyleSheet.create({
  line: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', marginLeft: rpx(20) },
  place: { flexShrink: 1, fontSize: rpx(28), fontWeight: '600', color: colors.text },
})
