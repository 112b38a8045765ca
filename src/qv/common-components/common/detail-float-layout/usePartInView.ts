import { useEffect, useRef } from 'react'
import { eventCenter } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'

declare module '@/platform/events' {
  interface AppEvents {
    ON_COMBO_LAYOUT_LISTENER: [layout: PartLayout]
    /** The customer has chosen one of the sheet's tabs. */
    ON_SHOW_MORE_CLICK: [tab: { click_type: string }]
  }
}

export interface PartLayout {
  layout_name: 'selection' | 'prime_tips' | 'combo_title'
  height: number
  y?: number
  _marginBottom?: number
}

export type PartLayouts = Partial<Record<PartLayout['layout_name'], PartLayout>>

/** Enters the parts as they tell where they are, until the subscription is removed. */
export const hearParts = (layouts: PartLayouts) =>
  eventCenter.addEventListener('ON_COMBO_LAYOUT_LISTENER', (layout: PartLayout) => {
    layouts[layout.layout_name] = layout
  })

/** While the sheet scrolls to a tab that was tapped, the parts it passes do not count. */
const longestJump = 1000

interface Parts {
  layouts: PartLayouts
  scrollTo: (y: number) => void
  changeRoundListIndex?: (index: 0 | 1) => void
}

/** Keeps the two tabs and the parts that they stand for in step; the answer takes each scroll position. */
export function usePartInView(parts: Parts): (y: number) => void {
  const latest = useLatest(parts)
  const jump = useRef<ReturnType<typeof setTimeout>>(undefined)

  /** Where the part is right below the row of tabs. */
  function startOf(part: 'selection' | 'detail'): number {
    const { selection, prime_tips, combo_title } = latest.current.layouts
    const tips = (prime_tips?.height ?? 0) + (prime_tips?._marginBottom ?? 0)
    const start = (selection?.y ?? 0) - tips - (combo_title?.height ?? 0)
    return part === 'selection' ? start : start + (selection?.height ?? 0)
  }

  useEffect(() => {
    const chosen = eventCenter.addEventListener('ON_SHOW_MORE_CLICK', ({ click_type }) => {
      clearTimeout(jump.current)
      jump.current = setTimeout(() => {
        jump.current = undefined
      }, longestJump)
      // A point further, so that the part itself counts as in view.
      latest.current.scrollTo(startOf(click_type === 'selection' ? 'selection' : 'detail') + 1)
    })
    return () => {
      chosen.remove()
      clearTimeout(jump.current)
    }
  }, [])

  return (y) => {
    if (!jump.current) latest.current.changeRoundListIndex?.(y > startOf('detail') ? 1 : 0)
  }
}
