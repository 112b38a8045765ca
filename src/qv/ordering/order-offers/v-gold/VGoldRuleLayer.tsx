import type { Ref } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { RuleSheet, type RuleSheetHandle } from '@/qv/common-components/advanced/RuleSheet'
import { look } from '@/qv/ordering/ordering/look'

export function VGoldRuleLayer({ ref }: { ref: Ref<RuleSheetHandle> }) {
  const { useCondition, useLimit } = useAppSelector((state) => state.cart_data.vGoldInfo)
  const paragraphs = Object.entries({ 使用条件: useCondition, 使用规则: useLimit })
  return (
    <RuleSheet ref={ref} title="V金抵扣规则">
      <View style={styles.rules}>
        {paragraphs.map(([label, text]) => (
          <View key={label}>
            <Text style={look.title}>{label}</Text>
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </View>
    </RuleSheet>
  )
}

const styles = StyleSheet.create({
  rules: { minHeight: rpx(812), gap: rpx(32), paddingHorizontal: rpx(32) },
  text: {
    marginTop: rpx(12),
    fontSize: rpx(28),
    lineHeight: rpx(40),
    textAlign: 'justify',
    color: '#666666',
  },
})
