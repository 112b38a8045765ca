import {
  memo,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { enter } from '@/common/base-components/sheetFeel'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'
import { AbovePages } from '@/platform/AbovePages'
import { glide } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface SlideOptions {
  duration?: number
  zIndex?: number
  /** Control points of the slide's easing. */
  bezier?: readonly [number, number, number, number]
}

/** What is given here counts until the next call. */
export interface MiniFloatLayoutHandle {
  open(options?: SlideOptions): void
  close(options?: SlideOptions): void
}

interface MiniFloatLayoutProps extends SlideOptions {
  ref?: Ref<MiniFloatLayoutHandle>
  className?: string
  style?: StyleProp<ViewStyle>
  /** Any other than "destroy" keeps the children while the panel is closed. */
  closeMode?: string
  /** Drawn above all pages instead of in place. */
  useRootSiblings?: boolean
  onOpen?: () => void
  onOpenAnimateEnd?: () => void
  onClose?: () => void
  onCloseAnimateEnd?: () => void
  children?: ReactNode
}

interface Slide {
  phase: 'parked' | 'open' | 'closing'
  options: SlideOptions
}

/** A light panel without mask or head that slides by its own height from the lower edge of its container. */
export const MiniFloatLayout = memo(
  function MiniFloatLayout({ ref, ...panel }: MiniFloatLayoutProps) {
    const [slide, setSlide] = useState<Slide>({ phase: 'parked', options: {} })
    const latest = useLatest(panel)
    const opened = useRef(false)
    const opening = useRef<ReturnType<typeof setTimeout>>(undefined)
    useEffect(() => () => clearTimeout(opening.current), [])

    useImperativeHandle(
      ref,
      () => ({
        open: (options = {}) =>
          queueMicrotask(() => {
            if (opened.current) return
            latest.current.onOpen?.()
            // The tap that opens the panel may also reach somebody who closes it: that close comes too early.
            clearTimeout(opening.current)
            opening.current = setTimeout(() => {
              opened.current = true
              setSlide({ phase: 'open', options })
            })
          }),
        close: (options = {}) =>
          queueMicrotask(() => {
            if (!opened.current) return
            opened.current = false
            latest.current.onClose?.()
            setSlide({ phase: 'closing', options })
          }),
      }),
      [],
    )

    const endSlide = () => {
      if (slide.phase === 'open') return latest.current.onOpenAnimateEnd?.()
      setSlide({ ...slide, phase: 'parked' })
      latest.current.onCloseAnimateEnd?.()
    }
    const drawn = <Panel {...panel} {...slide} onSlideEnd={endSlide} />
    return panel.useRootSiblings ? <AbovePages>{drawn}</AbovePages> : drawn
  },
  shallowEqualCreator(['style', 'bezier']),
)

interface PanelProps extends Omit<MiniFloatLayoutProps, 'ref'>, Slide {
  onSlideEnd: () => void
}

function Panel({ phase, options, onSlideEnd, ...panel }: PanelProps) {
  const { className = '', style, closeMode = 'destroy', children } = panel
  const { duration = enter.duration, zIndex = 50, bezier = [0, 0, 1, 1] } = { ...panel, ...options }
  const box = useRef<View>(null)

  useLayoutEffect(() => {
    if (phase === 'parked') return
    return glide(
      box.current,
      { transform: phase === 'open' ? 'translateY(0)' : hidden },
      { duration, easing: `cubic-bezier(${bezier})`, onEnd: onSlideEnd },
    )
  }, [phase, options])

  return (
    <View
      ref={box}
      style={[classStyles(`nb-fl-m ${className}`), style, { zIndex }, phase === 'parked' && styles.parked]}
    >
      {(phase !== 'parked' || closeMode !== 'destroy') && children}
    </View>
  )
}

/** The shadow above the panel is out of sight as well. */
const hidden = 'translateY(calc(100% + 10px))'

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    transform: hidden,
  },
  parked: { display: 'none' },
})

registerClasses({ 'nb-fl-m': styles.panel })
