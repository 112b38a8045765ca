import { sumOf } from '@/common/base-core/number'
import { day } from '@/common/base-core/utilities/durations'
import type { PrimeMembership } from '@/qv/ordering/wire/offers'
import type { Chain } from '../../model/chain'
import { PRIME_CARD } from '../../model/makeup'
import { holdsCard, type Member } from '../../model/members'
import { bannerPicture } from './banners'
import type { Holder } from './couponRecords'
import { productRecord, productsIn } from './menuRecords'

/** What the card's prices have saved its holder so far. */
export function savedByCard(chain: Chain, member: Member): number {
  const paid = chain.orders.of(member).filter(({ paidAt, cancelled }) => paidAt && !cancelled)
  const lines = paid.flatMap(({ bill }) => bill.lines).filter(({ couponCode }) => !couponCode)
  return sumOf(lines, ({ made }) => made.furtherPrice - made.unitPrice)
}

/** The membership card as the list of coupons tells of it: its holder's benefits, or else its advertisement. */
export function membershipRecord({ chain, cart, member }: Holder): PrimeMembership {
  const card = {
    primeMemberTypeId: 7,
    primeName: PRIME_CARD.name,
    recommendDetailPic: bannerPicture('card', PRIME_CARD.name, '结算时开卡 享会员价'),
    notes: ['持卡期间，指定餐品每单首份享会员价。', '会员价不与商品券同享。', '可在确认订单页开通或续费。'],
  }
  if (!holdsCard(member, chain.now())) return card
  const isTaken = (linkId: string) => cart.lines.some(({ made }) => made.product.linkId === linkId)
  const view = {
    chain,
    store: cart.store,
    time: cart.bookingDate || chain.now(),
    takeout: true,
    customer: member,
  }
  return {
    ...card,
    saving: savedByCard(chain, member),
    validity: String(Math.ceil(((member.cardUntil ?? 0) - chain.now()) / day)),
    userPrimeOfferList: productsIn(view)
      .filter(({ memberPrice }) => memberPrice)
      .map((product) => ({
        name: `${product.name}会员价`,
        jumpType: 1,
        offerStatus: cart.store.soldOut.has(product.linkId) || isTaken(product.linkId) ? 0 : 1,
        // What it costs without the card, not what its dishes do one by one.
        product: { ...productRecord(product, view), orgPrice: product.price },
      })),
  }
}
