/*
 * Shows a button for each gift kind and mounts the popup whose button was pressed. The popup gets
 * one callback for both of its exits, and that callback clears the choice, which unmounts it.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { NewMemberGiftPop, OldMemberGiftPop } from '@/common/gift-popups/GiftPop'

/**
 * The keys serve as button captions and as the stored choice, so a new entry gets its button
 * without further changes.
 */
const kinds = { 新人礼: NewMemberGiftPop, 回归礼: OldMemberGiftPop }

/** A sample of each gift, which no service knows. */
export default function GiftPopups() {
  const [shown, setShown] = useState<keyof typeof kinds>()
  // Undefined until a button is pressed, so nothing is mounted at first.
  const Gift = shown && kinds[shown]
  const close = () => setShown(undefined)
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {Object.keys(kinds).map((name) => (
        <Pressable
          key={name}
          role="button"
          style={styles.button}
          onPress={() => setShown(name as keyof typeof kinds)}
        >
          <Text>{name}</Text>
        </Pressable>
      ))}
      {Gift && <Gift key={shown} test closeFunc={close} afterGetNewFunc={close} />}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12 },
  button: { padding: 12, borderRadius: 8, backgroundColor: '#eee' },
})
