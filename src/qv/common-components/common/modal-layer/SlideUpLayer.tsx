import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { enter, isThrownAway, shrinksContent } from '@/common/base-components/sheetFeel'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { glide } from '@/platform/motion'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { heightOf, layerOrder, leave, usePullDown } from './sheetMotion'

export interface SlideUpLayerHandle {
  openAction(): void
  closeAction(): void
  isLayerVisible(): boolean
  /** The page behind the layer is as bright as it is. */
  _setBackgroundTransparent(isTransparent: boolean): void
}

interface SlideUpLayerProps {
  ref?: Ref<SlideUpLayerHandle>
  /** "SLIDE_DOWN_UP", the only way there is: up from the lower edge, and down again. */
  layerType?: 'SLIDE_DOWN_UP'
  /** Off: neither the customer's way back nor a tap beside the content closes the layer. */
  backToClose?: boolean
  /** Takes the tap beside the content, which then closes nothing by itself. */
  onMaskPress?: () => void
  /** Off: it lies above the kit's other layers too. */
  useCustomerModal?: boolean
  /** The layer has closed, whoever closed it. */
  onClose?: () => void
  /** The customer's way back has closed it. */
  onBackClose?: () => void
  /** The content gets the whole height of the screen. */
  fullHeight?: boolean
  zIndex?: number
  children?: ReactNode
}

type Stage = 'closed' | 'open' | 'leaving'

/** Content that slides up over the dimmed page; its owner opens and closes it. */
export function SlideUpLayer({ ref, ...props }: SlideUpLayerProps) {
  const [stage, setStage] = useState<Stage>('closed')
  const [isTransparent, setTransparent] = useState(false)
  const isOpen = useRef(false)
  const speed = useRef(0)

  function close(thrownWith = 0) {
    if (!isOpen.current) return
    isOpen.current = false
    speed.current = thrownWith
    setStage('leaving')
  }
  useImperativeHandle(
    ref,
    () => ({
      openAction() {
        isOpen.current = true
        setStage('open')
      },
      closeAction: () => close(),
      isLayerVisible: () => isOpen.current,
      _setBackgroundTransparent: setTransparent,
    }),
    [],
  )

  if (stage === 'closed') return null
  return (
    <AbovePages>
      <Layer
        {...props}
        isTransparent={isTransparent}
        leaving={stage === 'leaving'}
        speed={speed.current}
        close={close}
        onGone={() => {
          setStage('closed')
          props.onClose?.()
        }}
      />
    </AbovePages>
  )
}

interface LayerProps extends SlideUpLayerProps {
  isTransparent: boolean
  leaving: boolean
  /** Of the sheet when it begins to leave. */
  speed: number
  close: (speed?: number) => void
  onGone: () => void
}

function Layer({ leaving, speed, close, onGone, ...layer }: LayerProps) {
  const { backToClose = true, useCustomerModal = true, fullHeight = false, isTransparent } = layer
  const { zIndex, onBackClose, children } = layer
  const mask = useRef<View>(null)
  const sheet = useRef<View>(null)
  const pulled = useRef(0)
  const isResting = useRef(false)

  function place(distance: number, timing: Parameters<typeof glide>[2]) {
    pulled.current = distance
    const opacity = 1 - distance / Math.max(1, heightOf(sheet.current))
    glide(mask.current, { opacity }, { ...timing, onEnd: undefined })
    return glide(sheet.current, { transform: `translateY(${distance}px)` }, timing)
  }

  useLayoutEffect(() => {
    isResting.current = false
    if (!leaving) return place(0, { ...enter, onEnd: () => void (isResting.current = true) })
    const height = heightOf(sheet.current)
    return place(height, { ...leave(height - pulled.current, speed), onEnd: onGone })
  }, [leaving])

  usePullDown(sheet, {
    onPull: (distance) => backToClose && isResting.current && place(distance, { duration: 0 }),
    onLetGo(distance, thrownWith) {
      if (!backToClose || !isResting.current) return
      if (isThrownAway(distance, thrownWith)) close(thrownWith)
      else place(0, enter)
    },
  })
  useFocusInside(sheet, !leaving)
  const closeByBack = () => {
    close()
    onBackClose?.()
  }
  useBackAction(!leaving, backToClose ? closeByBack : undefined)

  return (
    <View
      {...createPanHandlers()}
      style={[
        StyleSheet.absoluteFill,
        styles.layer,
        !fullHeight && styles.belowBars,
        { zIndex: useCustomerModal ? layerOrder(zIndex) : 1100 },
      ]}
    >
      <View ref={mask} style={[StyleSheet.absoluteFill, styles.mask, !isTransparent && styles.dimmed]} />
      <Pressable
        aria-hidden
        tabIndex={-1}
        style={StyleSheet.absoluteFill}
        disabled={leaving}
        onPress={layer.onMaskPress ?? (() => backToClose && close())}
      />
      <View
        ref={sheet}
        {...shrinksContent}
        role="dialog"
        aria-modal
        tabIndex={-1}
        inert={leaving}
        style={[styles.sheet, fullHeight && styles.full, withoutFocusRing]}
      >
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { justifyContent: 'flex-end' },
  // However long its content is, the way out is never under the status bar.
  belowBars: { paddingTop: STATUS_BAR_HEIGHT + rpx(24) },
  mask: { opacity: 0 },
  dimmed: { backgroundColor: colors.mask },
  // Its content brings its own ground, and what is beside that belongs to the mask.
  sheet: { maxHeight: '100%', transform: 'translateY(100%)', pointerEvents: 'box-none' },
  full: { height: '100%' },
})
