import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { calcUtils } from '@/qv/stores/utils/calcUtils'
import { MarkedText } from './MarkedText'

interface StoreBarProps {
  store: StoreRecord
  keywords?: string
  /** What the customer should know before choosing it. */
  prompt?: string
  marked?: boolean
  onPress(): void
}

/** A store in short. */
export function StoreBar({ store, keywords, prompt, marked, onPress }: StoreBarProps) {
  const ink = marked && styles.red
  return (
    <Pressable role="button" style={[styles.bar, marked && styles.marked]} onPress={onPress}>
      <StoreIcon type="store" size={18} color={marked ? colors.brand : colors.textFaint} />
      <View style={styles.texts}>
        <MarkedText text={store.storename} keywords={keywords} numberOfLines={1} style={[styles.name, ink]} />
        <MarkedText text={store.address} keywords={keywords} numberOfLines={1} style={[styles.small, ink]} />
        {Boolean(prompt) && <Text style={[styles.small, styles.prompt]}>{prompt}</Text>}
      </View>
      <Text style={[styles.small, ink]}>{calcUtils.distanceInHans(store.distance)}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(10),
    paddingHorizontal: ypx(16),
    paddingVertical: ypx(13),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  marked: { backgroundColor: colors.brandPale },
  texts: { flex: 1, gap: ypx(3) },
  name: { fontSize: ypx(15), fontWeight: '500', color: colors.text },
  small: { fontSize: ypx(12), color: colors.textFaint },
  prompt: { color: '#d9801a' },
  red: { color: colors.brand },
})
