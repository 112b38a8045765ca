import { yuan } from '@/common/base-core/number'
import { COUPON_OPERATION } from '@/qv/ordering-shared/couponPrice'
import type { Coupon, Goods } from './couponCatalogue'

function goodsHeadline({ itemOperateType, itemPromotionValue: value = 0, main, bogo }: Goods): string {
  if (bogo) return '买一送一'
  if (itemOperateType === COUPON_OPERATION.PERCENT) return `${value / 10}折`
  if (itemOperateType === COUPON_OPERATION.REDUCE) return `减${yuan(value)}元`
  return value ? `${main ? '+' : ''}${yuan(value)}元` : '免费兑'
}

/** What stands in large letters on a coupon's face. */
export function headlineOf({ kind, goods, value }: Coupon): string {
  if (goods) return goodsHeadline(goods)
  if (kind === 'pointer') return '尝鲜价'
  return kind === 'delivery' ? '免外送费' : `¥${yuan(value)}`
}
