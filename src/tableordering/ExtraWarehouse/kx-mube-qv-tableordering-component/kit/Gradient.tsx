import type { ComponentProps } from 'react'
import { register } from '@/common/base-core/moduleRegistry'
import { GradientLabel } from '@/qv/common-components/common/gradients/GradientLabel'

type LabelProps = ComponentProps<typeof GradientLabel>

interface GradientProps
  extends Pick<LabelProps, 'text' | 'startColor' | 'stopColor' | 'config' | 'textStyle'> {
  /** Of the box around the text. */
  customStyle?: LabelProps['styleInfo']
}

/** A text on a gradient, for which it needs both colours. */
export const Gradient = ({ customStyle, ...label }: GradientProps) => (
  <GradientLabel {...label} styleInfo={customStyle} />
)

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentGradientIndexrn', { default: Gradient })
