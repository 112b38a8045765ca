/*
 * Shows AnimateButton, Button and Check in several sizes, shapes and colours. One boolean is
 * shared, so a press on a control with a handler flips the others along with it. Two of the styled
 * buttons follow the value without a handler, one is fixed at false, and Check is given no value
 * at all.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { AnimateButton, Button, Check } from '@/common/base-components/form'

export default function Form() {
  const [value, setValue] = useState(true)
  // Works from the latest value, so two quick presses cancel out even before a render.
  const flip = () => setValue((before) => !before)
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.row}>
        <AnimateButton accessibilityLabel="同意会员协议" value={value} style={styles.area} onClick={flip} />
        <Text style={styles.text}>
          我已阅读并同意《会员服务协议》和《隐私政策》，并授权查询本人的会员信息
        </Text>
      </View>
      <View style={styles.row}>
        <Button accessibilityLabel="圆形" value={value} onClick={flip} />
        <Button accessibilityLabel="方形" value={value} radius={false} onClick={flip} />
        <Button accessibilityLabel="36" value={value} size={36} onClick={flip} />
        <Button accessibilityLabel="64" value={value} size={64} onClick={flip} />
        <Button accessibilityLabel="20 点" value={value} size={20} useRealUnit onClick={flip} />
        <Button value={value} checkedStyle={styles.white} symbolColor="rgba(0, 0, 0, 0.65)" />
        <Button value={value} checkedStyle={styles.green} lineWidth={14} />
        <Button value={false} unCheckedStyle={styles.pale} />
      </View>
      <View style={[styles.row, styles.dark]}>
        <Check />
        <Check size={24} color="#ffd15c" />
      </View>
    </ScrollView>
  )
}

/**
 * white has the colour of the row for both fill and edge, so a checked button shows just its
 * symbol, which therefore needs the dark symbolColor.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: '#fff',
  },
  area: { padding: 8 },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: '#333' },
  dark: { backgroundColor: '#333' },
  white: { backgroundColor: '#fff', borderColor: '#fff' },
  green: { backgroundColor: '#1f9d55', borderColor: '#1f9d55' },
  pale: { backgroundColor: '#f2f2f2' },
})
