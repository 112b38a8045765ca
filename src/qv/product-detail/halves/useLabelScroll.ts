import { useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'
import type { ChoiceLabel } from '@/qv/product-detail/model/records'
import { calcRoundChoiceLabelTopList } from './labelTops'

/** After a tap on a label the list's own scrolling does not move the highlight for so long. */
const CLICKING_MS = 500

/** Keeps the labels of the tastes in step with the list. Another base starts from the first label again. */
export function useLabelScroll(labels: ChoiceLabel[], baseId?: string) {
  const list = useRef<ScrollView>(null)
  const clickingUntil = useRef(0)
  const [tastesTop, setTastesTop] = useState(0)
  const [isHold, setIsHold] = useState(false)
  const [current, setCurrent] = useState({ baseId, index: 0 })
  const labelIndex = current.baseId === baseId ? current.index : 0
  const tops = calcRoundChoiceLabelTopList(labels, tastesTop)

  return {
    list,
    labelIndex,
    /** The tastes are passing under their header. */
    isHold,
    onBasesLayout: ({ nativeEvent }: LayoutChangeEvent) => setTastesTop(nativeEvent.layout.height),
    onRoundListScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      if (tops.length === 0) return
      // The list stops at whole pixels.
      const y = nativeEvent.contentOffset.y + 1
      setIsHold(y >= tops[0].top)
      if (performance.now() < clickingUntil.current) return
      const index = Math.max(
        0,
        tops.findLastIndex(({ scrollTop }) => scrollTop <= y),
      )
      if (index !== labelIndex) setCurrent({ baseId, index })
    },
    onRoundChoiceClick(index: number) {
      clickingUntil.current = performance.now() + CLICKING_MS
      setCurrent({ baseId, index })
      list.current?.scrollTo({ y: tops[index].top, animated: true })
    },
  }
}
