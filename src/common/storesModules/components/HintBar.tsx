import { useState } from 'react'
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Icon } from '@/common/storesModules/components/Icon'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'

interface HintBarProps {
  text: string
  action: string
  color: string
  onPress(): unknown
}

/** An offer above the list, which the customer can put away. */
export function HintBar({ text, action, color, onPress }: HintBarProps) {
  const [isClosed, setClosed] = useState(false)
  const press = useOneAtATime(async () => onPress())
  if (isClosed) return null
  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label="关闭提示" style={styles.close} onPress={() => setClosed(true)}>
        <Icon type="close" size={12} />
      </Pressable>
      <Text style={styles.text}>{text}</Text>
      <TouchableOpacity
        role="button"
        style={[styles.pill, { backgroundColor: color }]}
        onPress={() => press()}
      >
        <Text style={styles.action}>{action}</Text>
        <Svg width={ypx(4)} height={ypx(8)} viewBox="0 0 4 8" fill="none" stroke="#fff">
          <path d="M.7 1 3.4 4 .7 7" />
        </Svg>
      </TouchableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: ypx(36),
    marginTop: ypx(12),
    marginHorizontal: ypx(15),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(18),
    backgroundColor: colors.surface,
  },
  close: { width: ypx(24), height: ypx(24), alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, fontSize: ypx(12), color: '#333' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(4),
    height: ypx(22),
    paddingHorizontal: ypx(10),
    borderRadius: ypx(12),
  },
  action: { fontSize: ypx(10), color: colors.surface },
})
