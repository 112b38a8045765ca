import { expect, test } from 'vitest'
import { day, hour } from '@/common/base-core/utilities/durations'
import { buildPrimeCardSummary, getPrimeAvailableCount, getPrimeValidityDays } from './primeCardSummary'

const offer = { activityId: 'A', availableCount: 1 }

test.each([
  ['nothing in its way', offer, 1],
  ['the code as text', { ...offer, unavailableCode: '999' }, 0],
  ['used up today, but left over all', { ...offer, remainTimesToday: 0, availableCount: 2 }, 1],
  [
    'its only part is unusable',
    { ...offer, subPrimeOffers: [{ availableCount: 1, unavailableCode: 433 }] },
    0,
  ],
  ['a part can be used', { ...offer, subPrimeOffers: [{ availableCount: 1, unavailableCode: '7' }] }, 1],
])('a benefit of the card counts while it can be used: %s', (_case, benefit, count) => {
  const primeInfo = { primeOffers: [benefit] }
  expect(getPrimeAvailableCount({ primeInfo, isHavePrimeMenu: true })).toBe(count)
  expect(getPrimeAvailableCount({ primeInfo, isHavePrimeMenu: false })).toBe(0)
})

test.each([
  ['in an hour', { validendtime: hour }, 0],
  ['in a day and a half', { validendtime: 1.5 * day }, 1],
  ['is over', { validendtime: -day }, 0],
  ['before it begins', { validstarttime: day, validendtime: day }, null],
  ['never', {}, null],
])('the end of the card: %s', (_case, card, days) => {
  expect(getPrimeValidityDays(card, 0)).toBe(days)
})

test('the saving is told once it is more than the card has cost', () => {
  const summary = (saving: number) =>
    buildPrimeCardSummary({
      primeInfo: { saving, cardPrice: 1200, memberTypeExtandValue: '{broken' },
      isHavePrimeMenu: true,
    })
  expect(summary(1200)).toMatchObject({ shouldShowSaving: false, cardName: '尊享卡', cardLogoUrl: '' })
  expect(summary(1250)).toMatchObject({ shouldShowSaving: true, savingAmountText: '12.5' })
})
