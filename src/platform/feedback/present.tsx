import { type ReactNode, useEffect, useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { backHandler } from '@/platform/backHandler'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { useTransition } from '@/platform/motion'
import { getCurrentPages, navigationContainer, type PageInstance } from '@/platform/navigation/container'
import { mountOverlay } from '@/platform/overlay'

interface Panel<Answer> {
  /** What a screen reader calls it. */
  label: string
  /** Lies at the lower edge, where a tap beside it gives up; else in the middle, where only a button answers. */
  sheet?: boolean
  /** The answer of the back key and of a page that is left; without one the panel stays until it is read. */
  givenUp?: Answer
  draw: (answer: (answer: Answer) => void) => ReactNode
  /** Where it was asked: the page on top, if nothing else is said. */
  page?: PageInstance
}

const isLeft = (page: PageInstance | undefined) => page !== undefined && !getCurrentPages().includes(page)

/** Shows a panel until it has its answer, which does not wait for the panel to leave the screen. */
export function present<Answer>({
  page = getCurrentPages().at(-1),
  ...rest
}: Panel<Answer>): Promise<Answer> {
  const panel = { page, ...rest }
  return new Promise((resolve, reject) => {
    if (panel.givenUp !== undefined && isLeft(page)) return resolve(panel.givenUp)
    const answer = (given: Answer) => {
      resolve(given)
      overlay.update(<PanelView panel={panel} answer={answer} closed onGone={overlay.destroy} />)
    }
    // Whoever waits hears of a panel that cannot be drawn: nobody will answer there.
    const overlay = mountOverlay(<PanelView panel={panel} answer={answer} />, (error) => {
      overlay.destroy()
      if (panel.givenUp === undefined) reject(error)
      else resolve(panel.givenUp)
    })
  })
}

interface PanelViewProps<Answer> {
  panel: Panel<Answer>
  answer: (answer: Answer) => void
  closed?: boolean
  onGone?: () => void
}

function PanelView<Answer>({ panel, answer, closed = false, onGone }: PanelViewProps<Answer>) {
  const { label, sheet, givenUp, draw, page } = panel
  const mask = useRef<View>(null)
  const box = useRef<View>(null)
  const giveUp = () => givenUp !== undefined && answer(givenUp)

  useTransition(mask, { away: { opacity: 0 }, duration: 220, closed })
  useTransition(box, {
    away: sheet ? { transform: 'translateY(100%)' } : { opacity: 0, transform: 'scale(0.94)' },
    duration: 220,
    closed,
    onGone,
  })
  useFocusInside(box, !closed)
  useEffect(() => {
    if (closed) return
    const subscription = backHandler.addEventListener('hardwareBackPress', () => {
      giveUp()
      return true
    })
    const stopWatching = navigationContainer.subscribe(() => isLeft(page) && giveUp())
    return () => {
      subscription.remove()
      stopWatching()
    }
  }, [closed])

  return (
    <View
      aria-hidden={closed}
      style={[
        StyleSheet.absoluteFill,
        styles.screen,
        sheet ? styles.low : styles.middle,
        closed && styles.closing,
      ]}
    >
      <View ref={mask} style={[StyleSheet.absoluteFill, styles.mask]}>
        {sheet && <Pressable aria-hidden tabIndex={-1} style={styles.beside} onPress={giveUp} />}
      </View>
      <View
        ref={box}
        role="dialog"
        aria-modal
        aria-label={label}
        tabIndex={-1}
        style={[withoutFocusRing, sheet ? styles.sheet : styles.card]}
      >
        {draw(answer)}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { zIndex: 4500 },
  middle: { alignItems: 'center', justifyContent: 'center' },
  low: { justifyContent: 'flex-end' },
  // It takes the taps until it is gone: they were not meant for what lies beneath.
  closing: { pointerEvents: 'box-only' },
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  beside: { flex: 1 },
  card: {
    width: 300,
    maxWidth: '84%',
    maxHeight: '80%',
    borderRadius: 14,
    backgroundColor: '#ffffff',
    overflow: 'hidden',
  },
  sheet: {
    maxHeight: '80%',
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    backgroundColor: '#f2f2f2',
    overflow: 'hidden',
  },
})
