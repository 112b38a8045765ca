/*
 * Catches what a page throws while it is drawn, hands the error to the running app and draws a
 * failure screen in the page's place. That screen knows nothing of the boundary and only gets a
 * retry function, so PageView also shows it when a page's code does not load. Its other button
 * leaves by navigateBack.
 */
import { Component, type ReactNode, useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { reportPainted } from '@/platform/host/bridge'
import { useRetry } from '@/platform/useRetry'
import { getCurrentInstance } from './currentInstance'
import { navigateBack } from './moves'
import picture from './noNetwork.svg'

/** Keeps a page that breaks from taking the others with it, and offers a way on. */
export class PageBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false }

  /**
   * React calls this for errors from drawing, lifecycles and effects below, not for those from
   * event handlers or promises.
   */
  static getDerivedStateFromError() {
    return { failed: true }
  }

  /**
   * Without a running app, or one that has this handler, the report is skipped and the failure
   * screen still shows.
   */
  override componentDidCatch(error: unknown) {
    getCurrentInstance().app?.componentDidCatchError?.(error)
  }

  override render() {
    if (!this.state.failed) return this.props.children
    // Clearing the flag mounts the children afresh, since the failure screen had replaced them and
    // their state is gone. The promise resolves once React has committed that update, so the retry
    // lasts until then.
    const retry = () => new Promise<void>((drawn) => this.setState({ failed: false }, drawn))
    return <PageFailure onRetry={retry} />
  }
}

export function PageFailure({ onRetry }: { onRetry: () => unknown }) {
  // As a bundle's first page it would stay behind the phone's cover.
  useEffect(reportPainted, [])
  const retry = useRetry(onRetry)
  return (
    <View style={styles.column}>
      <View style={styles.picture} />
      <Text style={styles.message}>页面打不开了</Text>
      <View style={styles.row}>
        <Pressable accessibilityRole="button" style={styles.button} onPress={() => navigateBack()}>
          <Text style={styles.label}>返回</Text>
        </Pressable>
        <Pressable accessibilityRole="button" style={[styles.button, styles.filled]} onPress={retry}>
          <Text style={[styles.label, styles.white]}>重新加载</Text>
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#f4f4f4' },
  picture: { width: 150, height: 150, marginBottom: 6, backgroundImage: `url("${picture}")` },
  message: { fontSize: 16, color: '#666' },
  row: { flexDirection: 'row', gap: 12, marginTop: 16 },
  // As the kit draws it, which lies above this floor.
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 120,
    height: 36,
    borderWidth: 1,
    borderColor: '#d22333',
    borderRadius: 18,
  },
  filled: { backgroundColor: '#d22333' },
  label: { fontSize: 14, fontWeight: '600', color: '#d22333' },
  white: { color: '#fff' },
})
