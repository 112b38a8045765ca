import { type ComponentType, lazy, Suspense } from 'react'
import { createRoot } from 'react-dom/client'
import { Linking, ScrollView, StyleSheet, Text, View } from 'react-native'
import { env } from '@/common/base-core/env'
import { OverlayRoot } from '@/platform/overlay'

/**
 * Every control of the kits in its states, for looking at and for the browser tests. Each file in
 * `sections/` is one section, its default export a component: /gallery/?section=buttons shows one alone.
 */
const sections = import.meta.glob<{ default: ComponentType }>('./sections/*.tsx')

env.init(null, { brand: 'qv', envName: 'uat' })

const names = Object.keys(sections).map((path) => path.slice('./sections/'.length, -'.tsx'.length))
const chosen = new URLSearchParams(location.search).get('section')
const shown = names.includes(chosen ?? '') ? chosen : undefined

const styles = StyleSheet.create({
  root: { flex: 1 },
  list: { padding: 16 },
  link: { fontSize: 16, paddingVertical: 12, color: '#d62f35' },
})

function Gallery() {
  if (shown) {
    const Section = lazy(sections[`./sections/${shown}.tsx`])
    return (
      <Suspense>
        <Section />
      </Suspense>
    )
  }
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

const root = document.getElementById('root')
if (root) {
  createRoot(root).render(
    <View style={styles.root}>
      <Gallery />
      <OverlayRoot />
    </View>,
  )
}
