import { storagekeys, TableStorage } from '@table/utils/storage'
import { useRef } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { layoutService } from '@/common/base-core/layoutService'
import { register } from '@/common/base-core/moduleRegistry'

const taps = 6
/** Between two taps, in milliseconds. */
const longestPause = 1000

async function flip() {
  const isOn = (await TableStorage.getStorage(storagekeys.EGG)) === true
  layoutService.toast(`${isOn ? 'hide' : 'show'} vconsole`)
  await TableStorage.setStorage(storagekeys.EGG, !isOn)
}

/** A spot that nobody sees: six quick taps switch the testers' console on or off for the next start. */
export function Egg({ customStyle }: { customStyle?: StyleProp<ViewStyle> }) {
  const counted = useRef({ count: 0, time: 0 })
  function onPress() {
    const now = Date.now()
    const { count, time } = counted.current
    const next = now - time < longestPause ? count + 1 : 1
    counted.current = { count: next % taps, time: now }
    if (next === taps) void flip()
  }
  return <Pressable aria-hidden tabIndex={-1} style={[styles.spot, customStyle]} onPress={onPress} />
}

const styles = StyleSheet.create({
  spot: { width: '100%', height: '100%', minWidth: 20, minHeight: 20 },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentEgg', { default: Egg })
register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentEggRn', { default: Egg })
