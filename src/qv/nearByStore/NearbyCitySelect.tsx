import { Pressable, StyleSheet, Text } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { AddressIcon } from '@/qv/address/components/AddressIcon'

interface NearbyCitySelectProps {
  text?: string
  onClick(): unknown
}

const longest = 10

/** The city whose store is shown; a press lets the customer choose another. */
export function NearbyCitySelect({ text, onClick }: NearbyCitySelectProps) {
  const shown = !text ? '请选择城市' : text.length <= longest ? text : `${text.slice(0, longest)}...`
  return (
    <Pressable role="button" aria-label={`城市：${shown}`} onPress={onClick} style={styles.row}>
      <AddressIcon type="pin" size={24} color="#111" />
      <Text style={styles.text}>{shown}</Text>
      <Arrow direction="bottom" size={9} lineWidth={12} color="#111" accessibilityLabel="" />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { height: ypx(34), flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  text: {
    marginLeft: ypx(2),
    marginRight: ypx(4),
    fontSize: ypx(12),
    lineHeight: ypx(17),
    color: '#111',
  },
})
