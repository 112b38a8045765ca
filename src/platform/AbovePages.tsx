import { type ReactNode, useContext, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { PageContext } from './navigation/PageContext'
import { mountOverlay, type Overlay } from './overlay'

/**
 * Draws its children above every page while it stands on a page itself. They go with that page: out of
 * sight while another one lies on it, and for good when it is left.
 */
export function AbovePages({ children }: { children: ReactNode }) {
  const scope = useContext(PageContext)
  const overlay = useRef<Overlay>(undefined)

  useLayoutEffect(() => {
    const element = (
      <PageContext.Provider value={scope}>
        <View style={(scope?.visible ?? true) ? styles.seen : styles.unseen}>{children}</View>
      </PageContext.Provider>
    )
    if (overlay.current) overlay.current.update(element)
    else overlay.current = mountOverlay(element)
  }, [scope, children])

  useLayoutEffect(
    () => () => {
      overlay.current?.destroy()
      overlay.current = undefined
    },
    [],
  )
  return null
}

const styles = StyleSheet.create({
  // No box of its own, so that the children stack among those of other overlays.
  seen: { display: 'contents' },
  unseen: { display: 'none' },
})
