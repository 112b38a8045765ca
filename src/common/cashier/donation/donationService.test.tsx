import { expect, test, vi } from 'vitest'
import { getConfiguration } from '@/common/cashier/api/CashierCmsConfig'
import { donationService } from './donationService'

vi.mock('@/common/cashier/api/CashierCmsConfig')

test.each([
  ['whole fen, cut and not rounded', ['1.1', '0.995', 2], undefined, [110, 99, 200], 3],
  ['no tile without a price, but its room', ['0', 'abc', '', '1'], undefined, [100], 4],
  ['only so many as are asked for', ['1', '2', '3'], 'two', [100, 200], 2],
])('the tiles: %s', (_case, prices, number, fen, showNum) => {
  const offer = donationService.getItems({
    donationPic: prices.map((price) => ({ price })),
    donationNum: [{ number }],
  })
  expect(offer).toMatchObject({ items: fen.map((price) => ({ price })), showNum })
})

test.each([
  ['[{"q":"takeout","a":"false"},{"q":"delivery","a":" true "}]', true],
  ['[{"q":"delivery","a":"TRUE"}]', false],
  ['[null,{"q":"takeout","a":"true"}]', false],
  ['{"q":"delivery","a":"true"}', false],
  ['no JSON', false],
])('the switch %s shows the card for a delivery: %s', async (value, shown) => {
  vi.mocked(getConfiguration).mockResolvedValue({ value })
  expect(await donationService.getFlag('QVHS')).toBe(shown)
})
