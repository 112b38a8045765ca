import { type ComponentType, lazy, Suspense } from 'react'
import { Linking, ScrollView, StyleSheet, Text, View } from 'react-native'
import { OverlayRoot } from '@/platform/overlay'

/**
 * Every control of the kits in its states, for looking at and for the browser tests. Each file in
 * `sections/` is one section, its default export a component: /gallery/?section=buttons shows one alone.
 */
const sections = import.meta.glob<{ default: ComponentType }>('./sections/*.tsx')

const names = Object.keys(sections).map((path) => path.slice('./sections/'.length, -'.tsx'.length))
const chosen = new URLSearchParams(location.search).get('section')
const Chosen = names.includes(chosen ?? '') && lazy(sections[`./sections/${chosen}.tsx`])

export function Gallery() {
  return (
    <View style={styles.root}>
      {Chosen ? (
        <Suspense>
          <Chosen />
        </Suspense>
      ) : (
        <Contents />
      )}
      <OverlayRoot />
    </View>
  )
}

function Contents() {
  return (
    <ScrollView contentContainerStyle={styles.list}>
      {names.map((name) => (
        <Text
          key={name}
          accessibilityRole="link"
          style={styles.link}
          onPress={() => Linking.openURL(`?section=${name}`)}
        >
          {name}
        </Text>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  list: { padding: 16 },
  link: { fontSize: 16, paddingVertical: 12, color: '#d62f35' },
})
