import { useEffect, useRef } from 'react'
import { eventCenter } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'

interface PartLayout {
  layout_name: 'selection' | 'prime_tips' | 'combo_title'
  height: number
  y?: number
  _marginBottom?: number
}

/** While the sheet scrolls to a tab that was tapped, the parts it passes do not count. */
const longestJump = 1000

interface Parts {
  scrollTo: (y: number) => void
  changeRoundListIndex?: (index: 0 | 1) => void
}

/** Keeps the two tabs and the parts that they stand for in step; the answer takes each scroll position. */
export function usePartInView(parts: Parts): (y: number) => void {
  const latest = useLatest(parts)
  const layouts = useRef<Partial<Record<PartLayout['layout_name'], PartLayout>>>({})
  const jump = useRef<ReturnType<typeof setTimeout>>(undefined)

  /** Where the part is right below the row of tabs. */
  function startOf(part: 'selection' | 'detail'): number {
    const { selection, prime_tips, combo_title } = layouts.current
    const tips = (prime_tips?.height ?? 0) + (prime_tips?._marginBottom ?? 0)
    const start = (selection?.y ?? 0) - tips - (combo_title?.height ?? 0)
    return part === 'selection' ? start : start + (selection?.height ?? 0)
  }

  useEffect(() => {
    const measured = eventCenter.addEventListener('ON_COMBO_LAYOUT_LISTENER', (layout: PartLayout) => {
      layouts.current[layout.layout_name] = layout
    })
    const chosen = eventCenter.addEventListener('ON_SHOW_MORE_CLICK', ({ click_type }) => {
      clearTimeout(jump.current)
      jump.current = setTimeout(() => {
        jump.current = undefined
      }, longestJump)
      // A point further, so that the part itself counts as in view.
      latest.current.scrollTo(startOf(click_type === 'selection' ? 'selection' : 'detail') + 1)
    })
    return () => {
      measured.remove()
      chosen.remove()
      clearTimeout(jump.current)
    }
  }, [])

  return (y) => {
    if (!jump.current) latest.current.changeRoundListIndex?.(y > startOf('detail') ? 1 : 0)
  }
}
