import { Component, type ReactNode, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCurrentInstance } from './navigation/currentInstance'

export interface Overlay {
  update(element: ReactNode): void
  destroy(): void
}

interface DrawnOverlay {
  id: number
  element: ReactNode
  onBroken?: (error: unknown) => void
}

let overlays: readonly DrawnOverlay[] = []
let lastId = 0
const watchers = new Set<() => void>()

function change(next: typeof overlays) {
  overlays = next
  for (const watcher of watchers) watcher()
}

/**
 * Draws the element above every page, in screen coordinates, until its owner removes it. `onBroken` is for owners
 * on whom somebody waits: the element cannot be drawn, and is out of sight.
 */
export function mountOverlay(element: ReactNode, onBroken?: DrawnOverlay['onBroken']): Overlay {
  const id = ++lastId
  change([...overlays, { id, element, onBroken }])
  return {
    update: (next) => change(overlays.map((each) => (each.id === id ? { ...each, element: next } : each))),
    destroy: () => change(overlays.filter((each) => each.id !== id)),
  }
}

function subscribe(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

interface BoundaryProps {
  children: ReactNode
  onBroken(error: unknown): void
}

/** Keeps a sheet or a dialog that breaks from taking the pages with it. What its owner draws next is tried anew. */
class OverlayBoundary extends Component<BoundaryProps, { isBroken: boolean }> {
  override state = { isBroken: false }
  private isTold = false

  static getDerivedStateFromError() {
    return { isBroken: true }
  }

  override componentDidCatch(error: unknown) {
    if (this.isTold) return
    this.isTold = true
    getCurrentInstance().app?.componentDidCatchError?.(error)
    this.props.onBroken(error)
  }

  override componentDidUpdate({ children }: BoundaryProps) {
    if (this.state.isBroken && children !== this.props.children) this.setState({ isBroken: false })
  }

  override render() {
    return !this.state.isBroken && this.props.children
  }
}

/** The layer that overlays are drawn on; the app's root shows it once, after the pages. */
export function OverlayRoot({ onBroken }: { onBroken?: () => void }) {
  const shown = useSyncExternalStore(subscribe, () => overlays)
  return (
    <View style={[StyleSheet.absoluteFill, styles.root]}>
      {shown.map(({ id, element, onBroken: tellOwner }) => (
        <OverlayBoundary
          key={id}
          onBroken={(error) => {
            onBroken?.()
            tellOwner?.(error)
          }}
        >
          {element}
        </OverlayBoundary>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  root: { pointerEvents: 'box-none', zIndex: 1000 },
})
