import type { ConfirmParams } from '@table/state/global/slice'
import { type ReactNode, useEffect, useState } from 'react'
import { ConfirmMessage } from '@/common/base-components/confirm/ConfirmMessage'
import { layers } from '@/common/base-core/theme'
import { getConfirmCountdownText, isConfirmCountdownDisabled, normalizeConfirmCountdown } from './countdown'

export interface TableDialogProps extends Partial<ConfirmParams> {
  /** Takes the place of the text. */
  mesView?: ReactNode
  /** Shows a cross, which calls the function. */
  isClose?: boolean
  closeFn?(): void
}

/** The dialog of the table's pages. A button with a countdown can be pressed when the time is over. */
export function TableDialog({ title, mes, mesView, opts = [], isClose, closeFn }: TableDialogProps) {
  const seconds = opts.map(({ countdown }) => normalizeConfirmCountdown(countdown)?.seconds ?? 0)
  const [passed, setPassed] = useState(0)
  const longest = Math.max(0, ...seconds)
  const wayBack = opts.find(({ back }) => back)
  useEffect(() => {
    if (longest === 0) return
    const timer = setInterval(() => setPassed((before) => before + 1), 1000)
    const end = setTimeout(() => clearInterval(timer), longest * 1000 + 500)
    return () => {
      clearInterval(timer)
      clearTimeout(end)
    }
  }, [longest])

  return (
    <ConfirmMessage
      initShow
      useRootSiblings={false}
      zIndex={layers.dialog}
      title={title}
      content={mes}
      renderContent={mesView || undefined}
      onClose={isClose ? closeFn : undefined}
      onBack={wayBack && (() => wayBack.onClick())}
      btnList={opts.map((option, place) => {
        const left = seconds[place] - passed
        const disabled = isConfirmCountdownDisabled(option.countdown, left)
        return {
          key: option.text,
          txt: getConfirmCountdownText(option, left),
          type: option.color ? 'red' : 'white',
          disabled,
          txtStyle: disabled && { color: normalizeConfirmCountdown(option.countdown)?.disabledColor },
          // A button that is off still tells of taps.
          onClick: disabled ? undefined : () => option.onClick(),
        }
      })}
    />
  )
}
