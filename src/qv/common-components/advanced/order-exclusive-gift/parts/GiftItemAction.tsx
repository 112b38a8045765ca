/*
 * Draws what a gift offers at its foot: a button that answers presses, or a capsule that is mere
 * text. The item's actionType picks between them, while the column count sets type size, height
 * and side padding. The outer View carries the caller's ref and id, so both forms can be found and
 * measured in the same way.
 */
import type { Ref } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import {
  type Columns,
  getGiftActionTextPaddingX,
  giftFrameAssetsOf,
} from '@/qv/common-components/advanced/order-exclusive-gift/giftLayoutRules'
import type { ShownGiftItem } from '@/qv/common-components/business/benefit/giftItem'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'

interface GiftItemActionProps {
  ref: Ref<View>
  id: string
  item: ShownGiftItem
  columns: Columns
  onPress(): void
}

/**
 * Keyed by the number of columns. The capsule has no height of its own: its text's line height,
 * the capsule value, makes it.
 */
const sizes = {
  1: { text: 26, button: 40, capsule: 36 },
  2: { text: 22, button: 32, capsule: 32 },
  3: { text: 24, button: 36, capsule: 36 },
}

/** A gift's button, or the capsule that says how it stands. */
export function GiftItemAction({ ref, id, item, columns, onPress }: GiftItemActionProps) {
  const { actionType, actionText, frameTheme } = item
  // With nothing to show there is no View either, so the ref is given no element.
  if (actionType === 'none' || !actionText) return null
  const size = sizes[columns]
  // A pending capsule takes no presses here; OrderExclusiveGiftItem lays a pressable over the
  // whole gift instead.
  const isPending = actionType === 'pending'
  // Padding gives way to longer labels: five characters in one column get 16 - 0.4 * 8 = 12.8,
  // rounded to 13, and in two columns 12 - 0.4 * 8 = 8.8, rounded to 9.
  const pill = [styles.pill, { paddingHorizontal: rpx(getGiftActionTextPaddingX(actionText, columns)) }]
  const color = isPending ? '#5a2800' : giftFrameAssetsOf(frameTheme).accentColor
  const label = [styles.label, { color, fontSize: rpx(size.text), lineHeight: rpx(size.capsule) }]
  return (
    <View ref={ref} id={id} style={columns !== 2 && styles.withinZone}>
      {actionType === 'button' ? (
        <QVButton
          title={actionText}
          style={[pill, { height: rpx(size.button) }]}
          textStyle={label}
          onClick={onPress}
        />
      ) : (
        <View style={[pill, isPending && styles.pending]}>
          <Text numberOfLines={1} style={label}>
            {actionText}
          </Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  withinZone: { maxWidth: '100%' },
  pill: { width: 'auto', borderRadius: rpx(20), backgroundColor: colors.surface },
  pending: { backgroundColor: 'rgba(255, 255, 255, 0.92)' },
  label: { fontWeight: '500', textAlign: 'center' },
})
