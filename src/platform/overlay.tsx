import { Fragment, type ReactNode, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'

export interface Overlay {
  update(element: ReactNode): void
  destroy(): void
}

let overlays: readonly { id: number; element: ReactNode }[] = []
let lastId = 0
const watchers = new Set<() => void>()

function change(next: typeof overlays) {
  overlays = next
  for (const watcher of watchers) watcher()
}

/** Draws the element above every page, in screen coordinates, until its owner removes it. */
export function mountOverlay(element: ReactNode): Overlay {
  const id = ++lastId
  change([...overlays, { id, element }])
  return {
    update: (next) => change(overlays.map((each) => (each.id === id ? { id, element: next } : each))),
    destroy: () => change(overlays.filter((each) => each.id !== id)),
  }
}

function subscribe(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

/** The layer that overlays are drawn on; the app's root shows it once, after the pages. */
export function OverlayRoot() {
  const shown = useSyncExternalStore(subscribe, () => overlays)
  return (
    <View style={[StyleSheet.absoluteFill, styles.root]}>
      {shown.map(({ id, element }) => (
        <Fragment key={id}>{element}</Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  root: { pointerEvents: 'box-none', zIndex: 1000 },
})
