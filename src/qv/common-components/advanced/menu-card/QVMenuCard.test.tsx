import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { showToast } from '@/platform/feedback'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { QVMenuCardProps } from './menuCardProps'
import type { MenuProduct } from './menuProduct'
import { QVMenuCard } from './QVMenuCard'

vi.mock('@/platform/feedback', () => ({ showToast: vi.fn() }))
beforeEach(() => void vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333'))
afterEach(cleanup)

const soup: MenuProduct = { linkId: '1', nameCn: '浓汤', price: '28', maxQty: 3, productItemType: 'SINGLE' }
const full = { productCountMap: { 1: 3 } }
const enterprise = { cardRuntimeContext: { isEnterprise: true } }
const search = { source_page: 'search_results' }
const reminder = (more = {}) => ({
  isSoldOut: true,
  arrivalReminder: { show: true, buttonText: '到货提醒', ...more },
})

test.each<[string, Partial<MenuProduct>, Partial<QVMenuCardProps>, button: string, outcome: string]>([
  ['plus', {}, {}, '增加', 'onPlus'],
  ['minus', {}, full, '减少', 'onMinus'],
  ['plus at the limit', {}, full, '增加', 'toast'],
  ['the name', {}, {}, '浓汤', 'onPlus'],
  ['the name at the limit', {}, full, '浓汤', 'toast'],
  ['the picture', {}, {}, '查看浓汤', 'onImageClick'],
  ['the picture of a fixed meal', { productItemType: 'MEAL_FIXED' }, {}, '查看浓汤', 'onPlus'],
  ['a minimum purchase with a member price', { minQty: 2, primeLabelType: 1 }, {}, '2份起购', 'onPlus'],
  ['a minimum purchase in the cart', { minQty: 2 }, { productCountMap: { 1: 2 } }, '增加', 'onPlus'],
  [
    'a meal with choices',
    { minQty: 2, productItemType: 'MEAL_UNFIXED' },
    { isDirectAdd: () => false },
    '去选择',
    'onPlus',
  ],
  ['a member price', { primeLabelType: 1 }, {}, '开卡享', 'onPlus'],
  ['prices by count', { priceMethod: '00004' }, {}, '多件多折', 'onPlus'],
  ['a sold-out name', { isSoldOut: true }, {}, '浓汤', 'onCardChooseStore'],
  ['a sold-out picture', { disabledStatus: '1' }, {}, '查看浓汤', ''],
  ['a disabled plus of an enterprise', { disabledStatus: '1' }, enterprise, '增加', ''],
  ['a disabled search result', { buttonInfo: { disable: true } }, search, '增加', ''],
  ['a reminder', reminder(), {}, '到货提醒', 'onArrivalReminderPress'],
  ['a pending reminder', reminder({ pending: true }), {}, '到货提醒', ''],
  ['the picture above a reminder', reminder(), {}, '餐品详情', 'onImageClick'],
])('a tap on %s', async (_case, product, props, name, outcome) => {
  const called: string[] = []
  vi.mocked(showToast).mockImplementation(async () => void called.push('toast'))
  const names = ['onPlus', 'onMinus', 'onImageClick', 'onCardChooseStore', 'onArrivalReminderPress']
  const page = Object.fromEntries(names.map((each) => [each, () => called.push(each)]))
  render(<QVMenuCard item={{ ...soup, ...product }} isDirectAdd={() => true} {...page} {...props} />)
  await act(async () => fireEvent.click(screen.getByRole('button', { name })))
  expect(called.join()).toBe(outcome)
})

test('only its own count draws a card again, and it still calls the newest handler', async () => {
  const drawings = vi.spyOn(ThemeColorManager, 'getMenuBGColor')
  const onPlus = vi.fn()
  const card = (counts: Record<string, number>, plus = () => {}) => (
    <QVMenuCard
      item={{ ...soup, showNameCnArr: ['浓汤', ''], imgUrlS: 'small.svg' }}
      cardRuntimeContext={{}}
      productCountMap={counts}
      isDirectAdd={() => true}
      onPlus={plus}
    />
  )
  const { rerender } = render(card({}))
  drawings.mockClear()
  rerender(card({ 2: 1 }, onPlus))
  expect(drawings).not.toHaveBeenCalled()
  await act(async () => fireEvent.click(screen.getByRole('button', { name: '增加' })))
  expect(onPlus.mock.lastCall?.[1]).toMatchObject({ image: 'small.svg', pageX: expect.any(Number) })
  rerender(card({ 1: 1 }))
  expect(drawings).toHaveBeenCalledOnce()
})
