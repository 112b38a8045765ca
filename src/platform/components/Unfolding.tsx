import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { View } from 'react-native'
import { elementOf, isAtTop } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'

const Surroundings = createContext({ areThere: true })

/** What comes together with all of this needs no motion of its own; what follows later does. */
export function Together({ children }: { children: ReactNode }) {
  const [surroundings] = useState({ areThere: false })
  useEffect(() => {
    surroundings.areThere = true
  }, [surroundings])
  return <Surroundings value={surroundings}>{children}</Surroundings>
}

interface UnfoldingProps {
  /** The room that was there before, in points. */
  from?: number
  /** What the column around it leaves between its parts. */
  gap?: number
  children: ReactNode
}

/** For what comes late above something that is already being read: it makes its room gently. */
export function Unfolding({ from = 0, gap = 0, children }: UnfoldingProps) {
  const view = useRef<View>(null)
  const surroundings = useContext(Surroundings)
  useLayoutEffect(() => {
    const element = elementOf(view.current)
    if (!element || !wantsMotion() || !surroundings.areThere) return
    // Who has scrolled on is not to be moved at all: the list holds what they read in its place.
    if (!isAtTop(element, document.body)) return
    const height = [`${from}px`, `${element.offsetHeight}px`]
    // Clipped only while it moves, so that a card keeps its shadow.
    const keyframes = { height, marginTop: [`${-gap}px`, '0px'], overflow: ['hidden', 'hidden'] }
    element.animate?.(keyframes, { duration: 280, easing: 'ease-out' })
  }, [from, gap, surroundings])
  return <View ref={view}>{children}</View>
}
