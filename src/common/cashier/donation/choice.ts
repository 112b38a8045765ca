import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { withDonation } from '@/common/cashier/payTypes/selection'
import { isDonationFixed } from '@/common/cashier/state'

/** The customer has accepted the agreement. 0 takes the donation back. */
export function confirmDonation(visit: CashierVisit, value: number) {
  if (visit.state.payLock || visit.state.payFinished) return
  visit.set({ donationInfo: { ...visit.state.donationInfo, privacyAgreed: true } })
  visit.set(withDonation(visit.state, value))
}

/** A tap on a tile. The first donation waits for the agreement. */
export function donationChanged(visit: CashierVisit, value: number) {
  const { state } = visit
  if (!state.ready || state.payLock || state.payFinished || isDonationFixed(state)) return
  if (state.donationInfo.privacyAgreed) confirmDonation(visit, value)
  else visit.set({ popup: { type: 'donation', requestValue: value } })
}
