import { useEffect } from 'react'
import { type GestureResponderEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { eventCenter } from '@/platform/events'

interface PrivacyPolicyProps {
  onPrivacyPolicy?: (event: GestureResponderEvent) => void
  /** Where the row stands in its list. */
  itemIndex?: number
}

/** The last row of the menu, which leads to the help centre. Once it is drawn, the whole list is there. */
export function PrivacyPolicy({ onPrivacyPolicy, itemIndex }: PrivacyPolicyProps) {
  useEffect(() => {
    eventCenter.trigger('ON_MENU_LIST_LOAD_DONE')
  }, [])
  return (
    <View id={`privacy-policy-${itemIndex}`} style={styles.block}>
      <Pressable accessibilityRole="link" style={styles.row} onPress={onPrivacyPolicy}>
        <Svg
          width={rpx(22)}
          height={rpx(24)}
          viewBox="0 0 22 24"
          fill="none"
          stroke="#919aa7"
          strokeWidth={1.8}
          strokeLinecap="round"
          strokeLinejoin="round"
        >
          <path d="M11 1.5L20 4.8V11.5C20 17 16 20.8 11 22.5C6 20.8 2 17 2 11.5V4.8Z" />
          <path d="M8.4 9.2A2.7 2.7 0 1 1 11 12.4V13.4M11 16.8V16.9" />
        </Svg>
        <Text style={styles.text}>帮助中心</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { height: rpx(74), marginHorizontal: rpx(16), marginBottom: rpx(26) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', height: '100%' },
  text: { marginLeft: rpx(14), fontSize: rpx(24), color: '#919aa7' },
})
