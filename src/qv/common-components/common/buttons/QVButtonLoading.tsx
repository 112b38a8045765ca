import { useRef } from 'react'
import { QVButton, type QVButtonProps } from './QVButton'

interface QVButtonLoadingProps extends QVButtonProps {
  /** Shortens the rest after each run from 1,000 ms to 500 ms. */
  _strategy?: 'debounce'
}

/** The brand's button for work that takes a while: it takes no tap while it works, nor right after. */
export function QVButtonLoading({ _strategy, onClick, ...button }: QVButtonLoadingProps) {
  const free = useRef(0)
  const run = async () => {
    if (performance.now() < free.current) return
    free.current = Number.POSITIVE_INFINITY
    try {
      await onClick?.()
    } catch (error) {
      console.warn('A button could not do its work:', error)
    }
    free.current = performance.now() + (_strategy === 'debounce' ? 500 : 1000)
  }
  return <QVButton {...button} onClick={run} />
}
