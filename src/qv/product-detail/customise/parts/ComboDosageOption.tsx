import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'
import { dosageTitle } from '@/qv/product-detail/customise/comboTracking'
import { hasRoomFor } from '@/qv/product-detail/customise/selection'
import { getSelectCount } from '@/qv/product-detail/model/records'
import { type CellProps, chosenOf } from './cellProps'

const soldOutColors = { backgroundColor: '#A0A0A0', textColor: colors.surface }

/** An ingredient that can be taken off or had more of. */
export function ComboDosageOption(cell: CellProps) {
  const { row, item, onItemSelect } = cell
  const { entries, count } = chosenOf(cell)
  const hasRoom = hasRoomFor(item, row, entries)
  const primary = ThemeColorManager.getPrimaryColor()
  return (
    <View role="group" aria-label={item.name} style={styles.line}>
      {item.soldOut && <QVTag title="补货中" colorStyle={soldOutColors} />}
      {Boolean(item.promotionLabel) && <QVTag title={item.promotionLabel?.slice(0, 5)} />}
      <Text style={[styles.title, item.soldOut && styles.faint]}>{dosageTitle(item)}</Text>
      <QVCountBox
        count={count}
        minusShow={Boolean(item.productItem?.defaultQty)}
        minLimit={item.productItem?.minQty}
        maxLimit={item.productItem?.maxQty}
        soldout={item.soldOut}
        minusDisable={getSelectCount(entries) <= row.minItemCount}
        plusDisable={!hasRoom}
        plusStyle={{ backgroundColor: primary, borderColor: primary }}
        minusIconColor={primary}
        onPlus={() => onItemSelect({ row, item, type: 'PLUS' })}
        onMinus={() => onItemSelect({ row, item, type: 'MINUS' })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: rpx(8), width: '100%', minHeight: rpx(52) },
  title: { flex: 1, fontSize: rpx(28), color: '#111111', wordBreak: 'break-all' },
  faint: { color: '#A0A0A0' },
})
