/*
 * Shows the conditions and the rules for V-gold in a scrolling sheet. Both texts come from the
 * store, and the parent opens the sheet through the ref, which is passed straight on.
 */
import type { Ref } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { RuleSheet, type RuleSheetHandle } from '@/qv/common-components/advanced/RuleSheet'
import { look } from '@/qv/common-components/business/bill/look'

export function VGoldRuleLayer({ ref }: { ref: Ref<RuleSheetHandle> }) {
  const { useCondition, useLimit } = useAppSelector((state) => state.cart_data.vGoldInfo)
  // The keys are the headings that the user sees, and they also serve as React keys, so they have
  // to differ. Their order here is the order on the sheet. A text that is not loaded yet leaves
  // its heading with nothing below it.
  const paragraphs = Object.entries({ 使用条件: useCondition, 使用规则: useLimit })
  return (
    <RuleSheet ref={ref} title="V金抵扣规则">
      <ScrollView
        style={styles.area}
        contentContainerStyle={styles.rules}
        showsVerticalScrollIndicator={false}
      >
        {paragraphs.map(([label, text]) => (
          <View key={label}>
            <Text style={look.title}>{label}</Text>
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </ScrollView>
    </RuleSheet>
  )
}

const styles = StyleSheet.create({
  area: { height: rpx(812) },
  rules: { gap: rpx(32), padding: rpx(32), paddingTop: 0 },
  text: {
    marginTop: rpx(12),
    fontSize: rpx(28),
    lineHeight: rpx(40),
    textAlign: 'justify',
    color: colors.textSoft,
  },
})
