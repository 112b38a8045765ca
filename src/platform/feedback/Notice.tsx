/*
 * Shows a short message or a loading sign over the screen, one at a time. Showing mounts an
 * overlay or redraws the one that is there; hiding redraws it as closed, and the overlay is
 * destroyed once it has faded out. The notice now shown and the timer that ends it are kept for
 * the whole module, so both functions act on the same state.
 */
import { useRef } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { evenLines, useSnugText } from '@/platform/evenLines'
import { useTransition } from '@/platform/motion'
import { mountOverlay, type Overlay } from '@/platform/overlay'

interface Notice {
  kind: 'toast' | 'loading'
  title: string
  icon: 'success' | 'error' | 'loading' | 'none'
  mask?: boolean
}

/**
 * Emptied as soon as the closing starts, not when the overlay is gone. A notice that comes during
 * the fade therefore mounts its own overlay and is not destroyed with the old one.
 */
let shown: { notice: Notice; overlay: Overlay } | undefined
let end: ReturnType<typeof setTimeout> | undefined

/** There is one notice at a time: a new one takes the place of the old. */
export function showNotice(notice: Notice, duration?: number) {
  // The timer of the former notice would otherwise cut short a new one of the same kind.
  clearTimeout(end)
  const element = <NoticeView notice={notice} />
  if (shown) shown.overlay.update(element)
  shown = { notice, overlay: shown?.overlay ?? mountOverlay(element) }
  // Without a duration, or with 0, the notice stays until it is hidden or replaced.
  if (duration) end = setTimeout(() => hideNotice(notice.kind), duration)
}

export function hideNotice(kind: Notice['kind']) {
  // Hiding asks for a kind, so the end of loading does not take away a toast that has replaced it.
  // A second call finds nothing shown and does nothing.
  if (shown?.notice.kind !== kind) return
  const { notice, overlay } = shown
  clearTimeout(end)
  shown = undefined
  // The same notice is drawn once more, so that its text and icon stay while it fades.
  overlay.update(<NoticeView notice={notice} closed onGone={overlay.destroy} />)
}

interface NoticeViewProps {
  notice: Notice
  /**
   * Set together with the callback when the notice is hidden; an open notice has neither.
   */
  closed?: boolean
  onGone?: () => void
}

function NoticeView({ notice, closed = false, onGone }: NoticeViewProps) {
  const { title, icon, mask } = notice
  const box = useRef<View>(null)
  // Narrows the text to its widest line, measured again whenever the title changes.
  const text = useSnugText(title)
  useTransition(box, { away: { opacity: 0 }, duration: 160, closed, onGone })
  // With a mask the whole screen takes the touches, but only while the notice is open: during the
  // fade they pass through again. Under an icon the title is held to two lines; without one, 0
  // sets no limit.
  return (
    <View
      aria-hidden={closed}
      style={[StyleSheet.absoluteFill, styles.screen, { pointerEvents: mask && !closed ? 'auto' : 'none' }]}
    >
      <View
        ref={box}
        role="alert"
        aria-label={title || '加载中'}
        style={[styles.box, icon !== 'none' && styles.withIcon]}
      >
        {icon === 'loading' && <ActivityIndicator color="#ffffff" size={34} />}
        {icon === 'success' && <View style={styles.tick} />}
        {icon === 'error' && (
          <View style={styles.cross}>
            <View style={[styles.bar, styles.falling]} />
            <View style={[styles.bar, styles.rising]} />
          </View>
        )}
        {title !== '' && (
          <Text
            ref={text}
            style={[styles.title, icon !== 'none' && styles.underIcon]}
            numberOfLines={icon === 'none' ? 0 : 2}
          >
            {title}
          </Text>
        )}
      </View>
    </View>
  )
}

/**
 * The icons are drawn from plain views. The tick is an 18 by 32 box with only its right and bottom
 * borders, turned by 45 degrees; the cross is two bars laid over each other and turned opposite
 * ways.
 */
const styles = StyleSheet.create({
  screen: { alignItems: 'center', justifyContent: 'center', zIndex: 5000 },
  box: {
    maxWidth: '76%',
    paddingHorizontal: 18,
    paddingVertical: 12,
    borderRadius: 12,
    backgroundColor: 'rgba(30, 30, 30, 0.86)',
  },
  withIcon: { minWidth: 124, minHeight: 124, padding: 16, alignItems: 'center', justifyContent: 'center' },
  title: { ...evenLines, color: '#ffffff', fontSize: 15, lineHeight: 22, textAlign: 'center' },
  underIcon: { marginTop: 12, maxWidth: 150 },
  tick: {
    width: 18,
    height: 32,
    marginTop: -2,
    marginBottom: 4,
    borderRightWidth: 3,
    borderBottomWidth: 3,
    borderColor: '#ffffff',
    transform: [{ rotate: '45deg' }],
  },
  cross: { width: 34, height: 34, justifyContent: 'center' },
  bar: { position: 'absolute', width: 34, height: 3, borderRadius: 1.5, backgroundColor: '#ffffff' },
  falling: { transform: [{ rotate: '45deg' }] },
  rising: { transform: [{ rotate: '-45deg' }] },
})
