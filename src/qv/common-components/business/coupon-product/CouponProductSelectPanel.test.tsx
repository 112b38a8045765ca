import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { eventCenter } from '@/platform/events'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { CouponProductSelectPanel } from './CouponProductSelectPanel'
import { COUPON_HANDLE_PRODUCT } from './selection'

vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333')
afterEach(cleanup)

test('products that choose themselves are all chosen, and one that runs out leaves the choice of its round only', () => {
  const wings = { linkId: 'wings', nameCn: '鸡翅', defaultSelectCount: 1 }
  const resultItemsRounds = [{ roundKey: '1', list: [{ ...wings, multiResRound: '1' }] }]
  const onConfirm = vi.fn()
  render(
    <CouponProductSelectPanel
      couponInfo={{ groupAList: [wings], aNum: 1, resultItemsRounds }}
      onSelect={(list, answer) => answer(list)}
      onConfirm={onConfirm}
    />,
  )
  expect(screen.getAllByText('选好了')).toHaveLength(2)

  act(() => void eventCenter.trigger(COUPON_HANDLE_PRODUCT, { linkId: 'wings', productDType: 2 }))
  expect([screen.getAllByText('选好了').length, screen.getAllByText('补货中').length]).toEqual([1, 1])
  fireEvent.click(screen.getByText('加入购物车'))
  expect(onConfirm).not.toHaveBeenCalled()
})
