/*
 * Checks that a repeated reminder for one card puts a new hint element on the screen instead of
 * leaving the old one in place.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import type { OfferedCard } from './offeredCard'
import { PrimeView } from './PrimeView'

afterEach(cleanup)

const card = { primeCardId: 'A', primeMemberTypeId: '7', isSelected: true } as OfferedCard
const nothing = () => {}

function view(isShowPrimeServiceTip: Record<string, boolean>) {
  const taps = { onToggleCheckPrime: nothing, onCheckService: nothing, onShowService: nothing }
  return <PrimeView data={[card]} isShowPrimeServiceTip={isShowPrimeServiceTip} {...taps} />
}

test("a card's agreement is pointed out anew with every reminder, for the bubble fades away", () => {
  const { rerender } = render(view({}))
  rerender(view({ A: true }))
  const first = screen.getByText('请阅读并勾选')
  // Each call of view builds a new record, so an equal { A: true } still counts as another
  // reminder.
  rerender(view({ A: true }))
  expect(screen.getByText('请阅读并勾选')).not.toBe(first)
})
