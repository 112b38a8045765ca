import { type Ref, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { measureNode } from '@/platform/measure'

interface Position {
  width: number
  height: number
  left: number
  top: number
}

export interface PositionMeasureHandle {
  /** Nothing when the view is no longer there. */
  getPositionInfo(): Position | null
}

/** A mark without content, which tells where on the screen it stands. */
export function PositionMeasureView({ ref }: { ref?: Ref<PositionMeasureHandle> }) {
  const view = useRef<View>(null)
  useImperativeHandle(
    ref,
    () => ({
      getPositionInfo() {
        if (!view.current) return null
        const { width, height, pageX, pageY } = measureNode(view.current)
        return { width, height, left: Math.round(pageX), top: Math.round(pageY - rpx(22)) }
      },
    }),
    [],
  )
  return <View ref={view} />
}
