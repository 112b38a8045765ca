/*
 * Renders a tip with both parts and checks that the box around each text has a flex shrink of 0.
 */
import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { PromotionTip } from './PromotionTip'

test('on a narrow card neither part of the tip is squeezed', () => {
  render(<PromotionTip tip="第二份半价#每单限购一份" isWhite={false} />)
  for (const text of ['第二份半价', '每单限购一份'])
    expect(getComputedStyle(screen.getByText(text).parentElement!).flexShrink).toBe('0')
})
