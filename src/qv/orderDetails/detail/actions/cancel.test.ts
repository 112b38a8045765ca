import { expect, test } from 'vitest'
import { getCancelConfirmExclusiveRewardSubline } from './cancel'

const toDraw = { slotType: 'lottery', status: 'to_draw' }

test.each([
  [true, [{ slotType: 'banner', status: 'revoked' }], undefined],
  [false, [toDraw], undefined],
  [true, [toDraw], '还能拿到抽奖机会哟！'],
  [true, [{ slotType: 'banner', status: 'to_claim' }], '还能拿到优惠券哟！'],
  [true, [toDraw, { slotType: 'banner', status: 'claimed' }], '还能拿到优惠券和抽奖机会哟！'],
])('gifts (shown: %s) %j remind with %s', (show, items, text) => {
  expect(getCancelConfirmExclusiveRewardSubline({ show, items })).toBe(text)
})
