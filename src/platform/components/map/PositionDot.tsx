import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

/** Where the phone is, as the icon of a marker. */
export function PositionDot({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.dot, style]} />
}

const styles = StyleSheet.create({
  dot: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 3,
    borderColor: '#fff',
    backgroundColor: '#2f80ed',
  },
})
