import { layoutService } from '@/common/base-core/layoutService'

interface Limits {
  minLimit: number
  maxLimit?: number
}

/** The text that stands in the field after each change: a count within the limits, or 0 for an empty field. */
export function countText(typed: string, { minLimit, maxLimit = Number.POSITIVE_INFINITY }: Limits): string {
  if (typed === '') return '0'
  const count = Number(typed.replace(/\D/g, ''))
  return String(Math.min(Math.max(count, minLimit), maxLimit))
}

/** Asks the customer for a count, and hands it over when it is a new one. */
export function getPromptNumber(
  count: number,
  { minLimit, maxLimit }: Limits,
  onNumber: (next: number) => void,
) {
  // Products without a stock figure come with the limit 0.
  const limits = { minLimit, maxLimit: maxLimit === 0 ? 999 : maxLimit }
  const hide = layoutService.prompt({
    title: '请输入餐品数量',
    type: 'number',
    // One more digit than fits, so that a number beyond the limit can be typed and is put right.
    maxLength: limits.maxLimit === undefined ? 10 : String(limits.maxLimit).length + 1,
    content: String(count),
    showClose: true,
    showTop3Dots: false,
    onInput: (text) => countText(text, limits),
    onBtnClick(text) {
      if (text !== String(count)) onNumber(Number(text))
    },
    onBGClick: () => hide(),
  })
}
