import { type Insets, StyleSheet, View } from 'react-native'

/** Inside a button that is smaller than a thumb: what lies around it takes taps for it as well. */
export function TouchArea({ top = 0, right = 0, bottom = 0, left = 0 }: Insets) {
  return <View style={[styles.area, { top: -top, right: -right, bottom: -bottom, left: -left }]} />
}

const styles = StyleSheet.create({
  area: { position: 'absolute' },
})
