import { type ReactNode, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { shrinksContent } from '@/common/base-components/sheetFeel'
import { ypx } from '@/common/base-core/metrics'
import { glide } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

export interface SheetHandle<Reason extends unknown[] = []> {
  /** What it is given reaches `onClose` once the sheet is out of sight. */
  close(...reason: Reason): void
}

export interface SheetOwner<Reason extends unknown[] = []> {
  /** Gets the handle once the sheet is there. */
  onRef?: (handle: SheetHandle<Reason>) => void
  /** The sheet is out of sight; its owner takes it away. */
  onClose?: (...reason: Reason) => void
}

interface SlidingSheetProps<Reason extends unknown[]> extends SheetOwner<Reason> {
  /** How far below its place it comes from, and where it stays, in points of the design. */
  from: number
  to?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const below = (offset: number) => ({ transform: `translateY(${ypx(offset)}px)` })

/** Slides up when it appears, and down again before its owner takes it away. */
export function SlidingSheet<Reason extends unknown[]>({
  from,
  to = 0,
  style,
  onRef,
  onClose,
  children,
}: SlidingSheetProps<Reason>) {
  const sheet = useRef<View>(null)
  const [start] = useState(() => below(from))
  const latest = useLatest({ from, onClose })
  const [handle] = useState<SheetHandle<Reason>>(() => ({
    close(...reason) {
      const onEnd = () => latest.current.onClose?.(...reason)
      if (sheet.current) glide(sheet.current, below(latest.current.from), { duration: 300, onEnd })
    },
  }))
  useLayoutEffect(() => void glide(sheet.current, below(to), { duration: 300 }), [to])
  useEffect(() => void onRef?.(handle), [handle, onRef])
  return (
    <View ref={sheet} {...shrinksContent} style={[style, start]}>
      {children}
    </View>
  )
}

/** For a layer that closes its sheet itself, too: the function that does, and the `onRef` to hand on. */
export function useOwnHandle<Reason extends unknown[]>(onRef: SheetOwner<Reason>['onRef']) {
  const handle = useRef<SheetHandle<Reason>>(undefined)
  const close = (...reason: Reason) => handle.current?.close(...reason)
  const keep = useCallback(
    (given: SheetHandle<Reason>) => {
      handle.current = given
      onRef?.(given)
    },
    [onRef],
  )
  return [close, keep] as const
}
