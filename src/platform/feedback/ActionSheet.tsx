/*
 * Lets the customer pick one of several texts in a sheet and resolves to the position of the pick.
 * The presenter gets a function that draws the rows and receives the callback for the answer; each
 * row calls it with its own index. The cancel row answers -1, the same as giving up, so a caller
 * has one value to check for no choice.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { getSystemInfoSync } from '@/platform/system'
import { present } from './present'

interface ActionSheetOptions {
  itemList: string[]
  /**
   * For the choices only; the cancel row keeps its grey.
   */
  itemColor?: string
  /** What the choice is about. */
  title?: string
}

/** Answers the position of the choice, or -1 when the customer gave up. */
export function askActionSheet({
  itemList,
  itemColor = '#1a1a1a',
  title,
}: ActionSheetOptions): Promise<number> {
  // What the screen has below its safe area: a height of 844 with a safe bottom of 810 leaves 34,
  // which pads the cancel row from below.
  const { screenHeight, safeArea } = getSystemInfoSync()
  const bottomInset = screenHeight - safeArea.bottom
  return present({
    label: title ?? '请选择',
    sheet: true,
    givenUp: -1,
    // The cancel row stands outside the scrolled part, so a long list does not carry it away.
    draw: (answer) => (
      <>
        {title && <Text style={styles.title}>{title}</Text>}
        <ScrollView>
          {itemList.map((item, index) => (
            <Choice key={index} text={item} color={itemColor} onPress={() => answer(index)} />
          ))}
        </ScrollView>
        <View style={[styles.cancel, { paddingBottom: bottomInset }]}>
          <Choice text="取消" color="#666666" onPress={() => answer(-1)} />
        </View>
      </>
    ),
  })
}

/**
 * Knows nothing of its position: the caller binds the answer into the press handler, which lets
 * the cancel row share it. A text too long for one line is cut.
 */
function Choice({ text, color, onPress }: { text: string; color: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text numberOfLines={1} style={[styles.label, { color }]}>
        {text}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  choice: {
    height: 56,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#ffffff',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#e5e5e5',
  },
  title: {
    paddingVertical: 14,
    textAlign: 'center',
    fontSize: 13,
    color: '#888888',
    backgroundColor: '#ffffff',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#e5e5e5',
  },
  pressed: { backgroundColor: '#f2f2f2' },
  label: { fontSize: 17 },
  cancel: { marginTop: 8, backgroundColor: '#ffffff' },
})
