import {
  type ComponentType,
  type ReactNode,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { fetchAtRest } from '@/platform/atRest'
import { transition } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import type { PopupHandle } from './PopLayer'
import { bindRef, getPopLayer, type PopKind, unbindRef } from './popLayers'

/** What a popup's content gets beside the parameters that it was opened with. */
export interface PopupControls<Result extends object = object> {
  /** Of its own layer. */
  name: string
  /** With `callNext` the choice goes on in the popup that is chained behind this one. */
  onConfirm(record: Result, callNext?: boolean): void
  /** The customer gives up the choice. */
  onClose(): void
  /** Makes way for another popup or page; `onConfirm` may still follow. */
  onHide(): void
  /** Gives the panel another height, in points. */
  onAnimateTo(height: number): void
  popSize: { overflowHeight: number; screenHeight?: number }
}

interface PopupProps<Props> {
  name: string
  kind?: PopKind
  /** The content, which comes when the page is at rest, or when the popup is first opened. */
  load: () => Promise<{ default: ComponentType<Props> }>
  /** In points; without it the panel is as high as its content. */
  height?: number
  /** The page behind it is not dimmed. */
  clearMask?: boolean
  /** Is drawn outside the panel, at its upper edge. */
  above?: ReactNode
}

interface Opening<Props> {
  Content: ComponentType<Props>
  params: object
  /** Each opening begins with fresh content. */
  turn: number
  height?: number
}

/** A sheet on a page that anybody can open by its name. */
export function Popup<Props extends object>(props: PopupProps<Props>) {
  const { name, kind = 'store', load, height, clearMask = false, above } = props
  const id = useId()
  const sheet = useRef<SlideUpLayerHandle>(null)
  const [state] = useState({ opened: false, turn: 0, shownTurn: 0 })
  const [opening, setOpening] = useState<Opening<Props>>()
  const latestLoad = useLatest(load)
  useEffect(() => fetchAtRest(latestLoad.current), [])

  useLayoutEffect(() => {
    const handle: PopupHandle = {
      $$id: id,
      state,
      async open(params) {
        const turn = ++state.turn
        state.opened = true
        try {
          const { default: Content } = await latestLoad.current()
          if (turn !== state.turn) return
          state.shownTurn = turn
          setOpening({ Content, params, turn })
          sheet.current?.openAction()
        } catch (error) {
          if (turn === state.turn) getPopLayer(name).fail(error)
        }
      },
      close() {
        state.turn++
        state.opened = false
        sheet.current?.closeAction()
      },
    }
    bindRef(name, kind, handle)
    return () => unbindRef(name, id)
  }, [id, name, kind, state])

  useLayoutEffect(() => sheet.current?._setBackgroundTransparent(clearMask), [clearMask])

  const panelHeight = opening?.height ?? height
  const controls: PopupControls = {
    name,
    onConfirm: (data, callNext) => getPopLayer(name).callback({ data, callNext }),
    onClose: () => getPopLayer(name).dismiss(),
    onHide: () => getPopLayer(name).close(),
    onAnimateTo: (next) => setOpening((shown) => shown && { ...shown, height: next }),
    popSize: { overflowHeight: 0, screenHeight: panelHeight },
  }
  /** A sheet that went without its layer's word was closed by the customer: mask, drag or back key. */
  const onGone = () => state.shownTurn === state.turn && controls.onClose()

  return (
    <SlideUpLayer ref={sheet} onClose={onGone}>
      {above}
      {opening && (
        <View style={[styles.panel, clearMask && styles.lifted, { height: panelHeight }]}>
          <opening.Content key={opening.turn} {...({ ...opening.params, ...controls } as Props)} />
        </View>
      )}
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: colors.surface,
    ...transition('height', 200),
  },
  lifted: { boxShadow: '0 -2px 16px rgba(0, 0, 0, 0.18)' },
})
