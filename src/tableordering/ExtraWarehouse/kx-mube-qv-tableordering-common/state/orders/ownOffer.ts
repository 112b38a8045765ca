import { GlobalData } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/globalData'
import { diner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { TABLE_CARD_TYPE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type {
  CardOffer,
  TableOrder,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/order'

export const tableCardOf = (cards: CardOffer[] = []): CardOffer | null =>
  cards.find(({ primeMemberTypeId }) => primeMemberTypeId === TABLE_CARD_TYPE) ?? null

/** In some stores guests choose the card first and sign in afterwards; they are known by their seat in the order. */
export function findOwnOnSalePrime({
  onSalePrimes = [],
  userInfos = [],
  currentUser,
}: Partial<TableOrder>): CardOffer | null {
  const { token, userCode } = diner()
  if (GlobalData.showPrePrime && !token) {
    const seated = userInfos.find(({ userId }) => userId === currentUser?.userId)
    return (seated && onSalePrimes.find(({ userId }) => userId === seated.userId)) ?? null
  }
  return userCode ? tableCardOf(onSalePrimes.filter((offer) => offer.userCode === userCode)) : null
}
