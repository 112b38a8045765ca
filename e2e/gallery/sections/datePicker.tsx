/*
 * Asks for a birthday through pickDate and shows the answer, or a red prompt while there is none.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { pickDate } from '@/platform/components/date-picker/pickDate'

export default function DatePicker() {
  const [birthday, setBirthday] = useState<string>()
  async function choose() {
    // Opens at the date chosen before, or at 1995-06-15 the first time. That start lies between
    // min and max, and should still do so if either is moved.
    const chosen = await pickDate({
      title: '选择生日',
      value: birthday ?? '1995-06-15',
      min: '1924-01-01',
      max: '2024-02-10',
    })
    // An empty answer leaves the earlier date as it was.
    if (chosen) setBirthday(chosen)
  }
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Pressable role="button" style={styles.row} onPress={choose}>
        <Text style={styles.text}>生日</Text>
        <Text style={[styles.text, !birthday && styles.missing]}>{birthday ?? '请选择'}</Text>
      </Pressable>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16 },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: 16,
    borderRadius: 8,
    backgroundColor: '#fff',
  },
  text: { fontSize: 14, color: '#333' },
  missing: { color: '#f00' },
})
