/*
 * Shows the looks of ExButton and the throttling of ThrottleButton. The buttons share one handler,
 * so the number at the top tells whether a press got through; the disabled ones have it too, and a
 * rise there would show that they still respond.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ExButton, ThrottleButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'

/**
 * Without as const the entries would widen to string, which a type prop of fixed names would
 * refuse.
 */
const looks = ['red', 'white', 'txt'] as const

export default function Buttons() {
  const [taps, setTaps] = useState(0)
  // Adds to the latest number, so several calls before the next render are all counted.
  const count = () => setTaps((before) => before + 1)
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text style={styles.taps}>{`点击次数 ${taps}`}</Text>
      {looks.map((type) => (
        <View key={type} style={styles.pair}>
          <ExButton type={type} txt="确定" style={styles.half} onClick={count} />
          <ExButton type={type} txt="不可用" disabled style={styles.half} onClick={count} />
        </View>
      ))}
      <ExButton txt="超过按钮宽度的很长很长很长很长很长很长很长很长很长的文字" onClick={count} />
      <ExButton type="white" onClick={count}>
        <X size={12} />
        <Text style={styles.own}>自定义内容</Text>
      </ExButton>
      <ThrottleButton throttleName="debounce" wait={500} style={styles.block} onClick={count}>
        <Text>防抖 500 毫秒</Text>
      </ThrottleButton>
      <ThrottleButton enableThrottle={false} style={styles.block} onClick={count}>
        <Text>每次都响应</Text>
      </ThrottleButton>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 16 },
  taps: { fontSize: 16 },
  pair: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
  own: { marginLeft: 4, fontSize: 16 },
  block: { padding: 16, alignItems: 'center', backgroundColor: '#fff', borderRadius: 8 },
})
