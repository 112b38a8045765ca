/*
 * Wraps the count box so that quick taps on the plus are limited to one call per 700 ms, while the
 * minus takes effect at once. Taps on a full plus skip the throttle and go straight to onPlus.
 */
import { useEffect, useState } from 'react'
import { colors } from '@/common/base-core/theme'
import { throttle } from '@/platform/callLimits'
import { useLatest } from '@/platform/useLatest'
import { QVCountBox, type QVCountBoxProps } from '@/qv/common-components/common/count-box/QVCountBox'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { TapPoint } from '@/qv/product-detail/meal/SetMealPageLogic'

interface DishStepperProps
  extends Pick<QVCountBoxProps, 'count' | 'maxLimit' | 'textCanClick' | 'onMinus' | 'onPressNum'> {
  isFull: boolean
  /** The plus opens the popup, which a second tap must not open again. */
  opensChoices: boolean
  /** Also called when it is full, so that the customer can be told why. */
  onPlus(from?: TapPoint | null): void
}

export function DishStepper({ isFull, opensChoices, onPlus, onMinus, ...box }: DishStepperProps) {
  const latest = useLatest(onPlus)
  // Made once in state, so a new render does not restart the waiting time; latest still reaches
  // the current onPlus. opensChoices is therefore read on the first render only.
  const [plus] = useState(() =>
    throttle((from?: TapPoint | null) => latest.current(from), 700, { trailing: !opensChoices }),
  )
  // Drops a waiting call when the stepper unmounts.
  useEffect(() => plus.cancel, [plus])
  const color = ThemeColorManager.getPrimaryColor()
  return (
    <QVCountBox
      {...box}
      pluslayout
      plusDisable={isFull}
      plusStyle={{ backgroundColor: color, borderColor: color }}
      minusStyle={{ backgroundColor: colors.surface }}
      minusIconColor={color}
      onPlus={(event) => plus(event?.pluslayout)}
      plusDisableClick={() => onPlus()}
      onMinus={() => {
        // Otherwise a delayed plus could still arrive after the minus and undo it.
        plus.cancel()
        onMinus?.()
      }}
    />
  )
}
