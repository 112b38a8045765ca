/*
 * Shows a store header, a column of pick-up buttons and a receipt entry, and prints the name of
 * the way last selected.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { StoreHeader } from '@/common/storesModules/card/StoreHeader'
import { PackTypeButton } from '@/common/storesModules/pop/PackTypeButton'
import { ReceiptEntry } from '@/qv/newOrderList/invoice/ReceiptEntry'

/**
 * The four entries cover the combinations of red and disabled: neither, red alone, disabled alone,
 * and both. Names double as React keys, so they must differ.
 */
const ways = [
  { name: '堂食' },
  { name: '外带', red: true },
  { name: '自提柜', disabled: true },
  { name: '车边取', red: true, disabled: true },
]

export default function StoreButtons() {
  const [chosen, setChosen] = useState('')
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <StoreHeader title="取餐方式" />
      {ways.map((way) => (
        <PackTypeButton key={way.name} item={way} onSelectPackType={({ name }) => setChosen(name)} />
      ))}
      <Text>{`选择了 ${chosen}`}</Text>
      <ReceiptEntry orderId="1" />
    </ScrollView>
  )
}

const styles = StyleSheet.create({ page: { gap: 12, padding: 16 } })
