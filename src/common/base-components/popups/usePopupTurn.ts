import { useEffect, useState } from 'react'
import { usePageVisible } from '@/platform/navigation/PageContext'

/** In ms. */
const lookAgainAfter = 250

/** The popup that has come by itself and is on the screen; there is never a second one. */
let shown: object | undefined

/** A sheet, a question or the newcomer's guide: the customer is busy with it. */
const liesAnythingOverThePage = () =>
  [...document.querySelectorAll<HTMLElement>('[role=dialog], [aria-modal=true]')].some(
    (layer) => layer.getClientRects().length > 0,
  )

/**
 * For a popup that nobody asked for, such as an ad or a gift: true when it may show. It waits while its page is
 * out of sight, while another one shows and while the customer is busy with a layer. Whoever has had its turn
 * keeps it until `wants` is off.
 */
export function usePopupTurn(wants: boolean): boolean {
  const isPageVisible = usePageVisible()
  const [self] = useState(() => ({}))
  const [isOn, setOn] = useState(false)

  useEffect(() => {
    if (!wants || isOn || !isPageVisible) return
    function look() {
      if (shown || liesAnythingOverThePage()) return
      shown = self
      setOn(true)
    }
    look()
    const timer = setInterval(look, lookAgainAfter)
    return () => clearInterval(timer)
  }, [wants, isOn, isPageVisible])

  useEffect(() => {
    if (!wants) return
    return () => {
      if (shown === self) shown = undefined
      setOn(false)
    }
  }, [wants])

  return wants && isOn
}
