import { register } from '@/common/base-core/moduleRegistry'
import { promotionRoundsOf } from '@/qv/ordering/services/foodDetailFormat'
import { handleMergeRounds } from '@/qv/ordering-shared/mergeRounds'
import * as flatten from '@/qv/product-detail/model/flatten'
import type { RawProduct } from '@/qv/product-detail/wire'

interface PriceQuestion {
  /** The record, and the product that it is an item of. */
  d?: RawProduct
  h?: flatten.Head
  brand?: string
  noMcPrice?: boolean
}

const getQVPrice = ({ d, h }: PriceQuestion) => (d ? flatten.getQVPrice(d, h) : {})

/** The sister brand's rule. */
function getZdkPrice({ d, noMcPrice = false }: PriceQuestion) {
  if (!d) return {}
  const { menuRealPrice, realPrice, adjustPrice, price: listPrice } = d
  const isSpecial = menuRealPrice !== undefined
  const promoPrice = noMcPrice ? undefined : d.specialResInfo?.promoPrice
  const price = Number((isSpecial ? menuRealPrice : realPrice) || promoPrice || adjustPrice || listPrice || 0)
  const isReduced = isSpecial || (Boolean(promoPrice) && Number(promoPrice) !== price)
  return { price, ...(isReduced && { orgPrice: listPrice }) }
}

const getPrice = (question: PriceQuestion) =>
  question.brand === 'isZDKBrand' ? getZdkPrice(question) : getQVPrice(question)

/** Items may be flattened by themselves: they are judged by the product that came last. */
let head: flatten.Head = {}

function headFor(record: RawProduct) {
  if (record.isHead) head = record
  return head
}

const single = (record: RawProduct, isSubItem = false) =>
  record && typeof record === 'object' ? flatten.single(record, headFor(record), { isSubItem }) : record

/** Rounds that cannot be read are left out. */
const flattener =
  (whole: typeof flatten.meal, withoutRounds: (record: RawProduct) => flatten.FlatProduct) =>
  (record: RawProduct) => {
    try {
      return whole(record, headFor(record))
    } catch (error) {
      console.error('The choices of a product cannot be read', error)
      return withoutRounds(record)
    }
  }

const singleC = flattener(
  flatten.singleC,
  ({ condimentRoundList: _, modifyRoundList: _wishes, superCombo: _combo, ...rest }) => single(rest),
)
const group = flattener(flatten.group, ({ groupRoundList: _, groupMenuVoList: _menu, ...rest }) =>
  singleC(rest),
)
const meal = flattener(flatten.meal, ({ mealDealRoundList: _, ...rest }) => group(rest))
const superMeal = flattener(flatten.superMeal, ({ superComboDetail: _, ...rest }) => meal(rest))

register('qvOrderingCommonServiceFoodDetailPrice', { getPrice, getQVPrice, getZdkPrice })
register('qvOrderingCommonServiceFoodDetailFlatten', {
  single,
  singleC,
  group,
  meal,
  superMeal,
  handleMergeRounds,
})
register('qvOrderingCommonServiceFoodPromotionRoundsFormat', { formatPromotionRounds: promotionRoundsOf })
