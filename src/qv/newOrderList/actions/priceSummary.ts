/*
 * Turns an order's detail into the rows and totals of its price breakdown. buildOrderPriceSummary
 * converts each line from fen to yuan, sorts the lines into groups by promotionType and
 * specialProductFlag, and has the helpers rename, mark or merge them. Savings are then summed in
 * fen, and both the description and the payable amount follow from that sum. No helper changes the
 * rows it is given, since the same rows are read for several groups.
 */
import { toFen } from '@/common/base-core/number'
import { tryCatch } from '@/common/base-core/utilities/async'
import type { DetailLine, OrderDetail } from '@/qv/newOrderList/wire'

/** A line of the order with its amounts in yuan. */
interface SummaryRow<Amount = number> extends Omit<DetailLine, 'price' | 'realPrice'> {
  price: Amount
  realPrice: Amount
  cardType?: string
  cardText?: string
  subTip?: string
  imageSrc?: string
  subItems?: { title: string; imageSrc?: string }[]
  label?: string
  type?: 'donation'
}

export interface OrderPriceSummary {
  totalCount?: number
  /** The dishes, one row for each product. */
  normalArr: SummaryRow[]
  /** Tableware. */
  discountArr: SummaryRow[]
  delivery: SummaryRow[]
  freeDelivery: SummaryRow[]
  /** What has been paid already. */
  payInfoArr: SummaryRow[]
  reduction: SummaryRow[]
  donation: SummaryRow[]
  /** Its amounts are those of the whole line. */
  packagingFee: SummaryRow<string>[]
  /**
   * The last V-gold reduction in yuan, zero or below; undefined when there is none.
   */
  vgMoney?: number
  totalDesc: string
  payMoney: number
}

const V_GOLD = '4'

const amountOf = (fen = 0) => fen / 100

const inYuan = (line: DetailLine): SummaryRow => ({
  ...line,
  price: amountOf(line.price),
  realPrice: amountOf(line.realPrice),
})

/**
 * V-gold is tested first, then the prime card, then the code, so a row gets one mark at most. The
 * V-gold amount is the piece after nameEN's first comma, or else the first digits in nameEn:
 * 'VG,50' gives '50V金抵扣'.
 */
function marked(row: SummaryRow): SummaryRow {
  const { nameCN = '', nameEN, nameEn, primeCardName, promotionCode } = row
  if (nameCN === 'VGPAY' || nameCN.includes('V金抵扣')) {
    const amount = nameEN?.split(',')[1] ?? nameEn?.match(/\d+/)?.[0] ?? ''
    return { ...row, cardType: V_GOLD, cardText: 'v', nameCN: `${amount}V金抵扣` }
  }
  if (primeCardName) return { ...row, cardType: '3', cardText: '卡' }
  if (!promotionCode) return row
  return promotionCode.startsWith('H')
    ? { ...row, cardType: '2', cardText: '券' }
    : { ...row, cardType: '1', cardText: '惠' }
}

/**
 * A size or base that says there is none is dropped, and itemDesc is parsed only when no base is
 * left. Without meal items, size '9寸' and itemDesc '["a","b"]' give '9寸/a/b'; with no choices at
 * all, three meal items give '共3件单品组成 >'.
 */
function subTipOf({ sizeName, baseName, itemDesc, mealItems = [] }: DetailLine): string {
  const described = () => tryCatch(() => (JSON.parse(itemDesc ?? '') as string[]).join('/'), '')
  const choices = [sizeName !== '无尺寸' && sizeName, (baseName !== '无饼底' && baseName) || described()]
  const made = choices.filter(Boolean)
  if (made.length > 0) return [...made, ...mealItems.map(({ nameCN }) => nameCN)].join('/')
  return mealItems.length > 0 ? `共${mealItems.length}件单品组成 >` : ''
}

function goodsOf(rows: SummaryRow[], imageDomain?: string): SummaryRow[] {
  const picture = (name?: string) => (imageDomain && name ? imageDomain + name : undefined)
  const byProduct = new Map<string | undefined, SummaryRow>()
  for (const row of rows) {
    const known = byProduct.get(row.linkId)
    const subItems = row.mealItems?.map((item) => ({
      ...item,
      title: item.baseName ? `${item.nameCN} |${item.baseName.split('/').join(' | ')}` : (item.nameCN ?? ''),
      imageSrc: picture(item.imageName),
    }))
    // known is the copy stored below, so counting leaves the caller's rows alone: three rows of
    // one linkId without a quantity end at 3.
    if (known) known.quantity = (known.quantity ?? 1) + 1
    else
      byProduct.set(row.linkId, {
        ...marked(row),
        subTip: subTipOf(row),
        imageSrc: picture(row.imageName),
        subItems: row.mealFlag ? subItems : undefined,
      })
  }
  return [...byProduct.values()]
}

function reductionOf(row: SummaryRow): SummaryRow[] {
  const withMark = marked(row)
  if (row.promotionType === 2 || row.promotionType === 3) return [row]
  if (row.promotionType === 10) return [withMark]
  // A V-gold amount is never positive here, whatever sign came in: 5 and -5 both give -5.
  const isVGold = row.promotionType === 8 && withMark.cardType === V_GOLD
  return isVGold ? [{ ...withMark, realPrice: -Math.abs(row.realPrice) }] : []
}

const packagingOf = (row: SummaryRow): SummaryRow<string> => ({
  ...row,
  nameCN: '包装费',
  price: (row.price * (row.quantity ?? 1)).toFixed(2),
  realPrice: (row.realPrice * (row.quantity ?? 1)).toFixed(2),
})

const fenSaved = (rows: SummaryRow[]) =>
  rows.reduce(
    (sum, { price, realPrice, quantity = 1 }) => sum + Math.abs(toFen(price - realPrice)) * quantity,
    0,
  )

export function buildOrderPriceSummary(
  detail: OrderDetail,
  { imageDomain, donationImage, donationName = '捐一元' }: Record<string, string | undefined> = {},
): OrderPriceSummary {
  const rows = (detail.items ?? []).map(inYuan)
  // A line without a promotionType counts as -1 and so falls in none of these groups.
  const ofType = (...types: number[]) =>
    rows.filter(({ promotionType = -1 }) => types.includes(promotionType))
  const flagged = (flag: number) => ofType(0, 1).filter((row) => Number(row.specialProductFlag) === flag)
  const [packaging, tableware] = [flagged(2), flagged(3)]
  const dishes = ofType(0, 1).filter((row) => !packaging.includes(row) && !tableware.includes(row))
  const asDelivery = (row: SummaryRow) => ({ ...marked(row), nameCN: '配送费' })
  // price is set to realPrice, so a waived fee adds nothing to the savings.
  const freeDelivery = ofType(5).map((row) => ({
    ...asDelivery(row),
    subTip: '免配送费',
    price: row.realPrice,
  }))
  const gift = amountOf(detail.donation)
  const donation: SummaryRow = {
    type: 'donation',
    nameCN: donationName,
    label: donationName,
    price: gift,
    realPrice: gift,
    imageSrc: donationImage,
  }
  const charged = {
    normalArr: goodsOf(dishes, imageDomain),
    discountArr: tableware.map((row) => ({ ...row, nameCN: '餐具费' })),
    delivery: freeDelivery.length > 0 ? [] : ofType(4).map(asDelivery),
    freeDelivery,
    reduction: rows.flatMap(reductionOf),
    donation: gift ? [donation] : [],
  }
  const vgMoney = charged.reduction.findLast(({ promotionType }) => promotionType === 8)?.realPrice
  // Packaging is added from its numeric rows, because packagingOf turns the amounts into strings.
  // vgMoney takes V-gold out again: a row with price 0 and realPrice -5 adds 500 fen, then loses
  // 500.
  const saved = fenSaved([...Object.values(charged).flat(), ...packaging]) + toFen(vgMoney)
  // For payMoney the first non-zero amount wins, and NaN makes a missing orderTotal fall through.
  // Without totalFee, an orderTotal of 5000 and 800 saved give 42 yuan.
  return {
    ...charged,
    totalCount: detail.itemCount,
    packagingFee: packaging.map(packagingOf),
    payInfoArr: ofType(6).filter((row) => detail.systemId && !row.promotionCode && !row.couponCode),
    vgMoney,
    totalDesc: saved ? `已优惠¥${amountOf(saved).toFixed(2)}` : '',
    payMoney: amountOf(
      detail.totalFee || (detail.orderTotal ?? Number.NaN) - saved || (detail.orderValue ?? 0) - saved,
    ),
  }
}
