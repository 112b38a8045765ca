/*
 * Prepares an order's discounts for display: each gets the address of a label picture, and its
 * items get the pictures of the products with the same linkId. The labelled discounts are then
 * split by type into '1', '3' and the rest, and only the rest have badges filled in from their
 * first item. The other fields of the order's info pass through unchanged.
 */
import { hostAddress } from '@/common/network/deployment'

interface DiscountBadges {
  appCoupon?: boolean
  vipLevel?: string
  usecate?: string
  primeTag?: string
}

interface Discount extends DiscountBadges {
  discountType: string
  items?: (DiscountBadges & { linkId?: string })[]
}

type Labelled<Given extends Discount> = Omit<Given, 'items'> &
  DiscountBadges & { labelUrl: string; items: (NonNullable<Given['items']>[number] & { imgUrl: string })[] }

export interface DiscountGroups<Given extends Discount> {
  discountType1?: Labelled<Given>[]
  discountType3?: Labelled<Given>[]
  discountOther?: Labelled<Given>[]
}

const offer = '20251102/aac32382ee0b4ebaad6045c23ea020a0'
const coupon = '20251102/cb9cf50320714b8288d6d26410f3bfe7'
const member = '20251102/aa07447067704be2beeb248b78777828'

const labels: Record<string, string | undefined> = {
  1: offer,
  2: coupon,
  3: member,
  4: offer,
  5: coupon,
  7: '20251102/82bf430f0e73407ca2fb0342c0b3c107',
  8: member,
  9: '20251102/47bb34dac99a46acbf51e29a8da07f56',
  10: '20250122/0d1b045b398d49b2b4e3730e8f492389',
  11: '20251102/cbec2b427e044412ba496770a170967b',
}

/** Type 6 has no label of its own and borrows one of the first three. */
function labelUrlOf(discountType: string, labelType = 0): string {
  // labelType counts from 1, so 2 borrows the coupon label; the default 0 and numbers above 3 find
  // none.
  const label = discountType === '6' ? [offer, coupon, member][labelType - 1] : labels[discountType]
  return label ? `${hostAddress('res')}uatfile/ad/${label}.png` : ''
}

/** An order's discounts as the discount sheet lists them: those on products first, with their pictures. */
export function groupDiscountInfoList<Given extends Discount, Info>(
  info: (Info & { discountInfoList?: Given[] }) | null | undefined,
  products: { linkId?: string; imgUrl?: string; imageSrc?: string }[] = [],
  { labelType, labelOf }: { labelType?: number; labelOf?(discountType: string): string } = {},
) {
  type Grouped = Partial<Omit<Info, 'discountInfoList'>> & DiscountGroups<Given>
  if (!info) return {} as Grouped
  const { discountInfoList = [], ...rest } = info

  // An answer from labelOf is kept unless it is null or undefined; only then is the built-in table
  // used. The objects are copied, so the given discounts stay as they were.
  const labelled = discountInfoList.map((discount) => ({
    ...discount,
    labelUrl: labelOf?.(discount.discountType) ?? labelUrlOf(discount.discountType, labelType),
    items: (discount.items ?? []).map((item) => {
      const product = products.find(({ linkId }) => linkId === item.linkId)
      return { ...item, imgUrl: product?.imgUrl || product?.imageSrc || '' }
    }),
  }))
  return {
    ...rest,
    discountType1: labelled.filter(({ discountType }) => discountType === '1'),
    discountType3: labelled.filter(({ discountType }) => discountType === '3'),
    discountOther: labelled
      .filter(({ discountType }) => discountType !== '1' && discountType !== '3')
      .map((discount) => {
        // The item's value goes first for all badges but primeTag, where the discount's own goes
        // first. A vipLevel of '3' with an item's '4' gives '4'. A discount without items keeps
        // its own badges.
        const first: DiscountBadges = discount.items[0] ?? {}
        return {
          ...discount,
          appCoupon: first.appCoupon || discount.appCoupon,
          vipLevel: first.vipLevel || discount.vipLevel,
          usecate: first.usecate || discount.usecate,
          primeTag: discount.primeTag || first.primeTag,
        }
      }),
  } as Grouped
}
