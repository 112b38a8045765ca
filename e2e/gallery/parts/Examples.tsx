/*
 * Lays out a wrapping row of buttons from a record, so that pressing one runs the function kept
 * under its name.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'

/** A button for each example, by the example's name. */
export function Examples({ examples }: { examples: Record<string, () => unknown> }) {
  // Names serve as React keys too, and a record can't hold one twice. What a function returns,
  // even a promise, is dropped.
  return (
    <View style={styles.list}>
      {Object.entries(examples).map(([name, show]) => (
        <Pressable key={name} accessibilityRole="button" style={styles.button} onPress={show}>
          <Text>{name}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { padding: 16, flexDirection: 'row', flexWrap: 'wrap' },
  button: {
    margin: 6,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: '#ffffff',
    borderRadius: 8,
  },
})
