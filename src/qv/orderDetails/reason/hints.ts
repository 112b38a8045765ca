import { ORDER_TYPE, type OrderType } from '@/qv/orderDetails/model/constants'

export type HintAction = '继续下单' | '追加商品' | '去备注' | '修改联系方式'
export type Hint = [hint: string, action: HintAction, note?: string]

const reasonMap: Record<string, Hint | undefined> = {
  '3-外带': ['餐品选少了？可以尝试', '继续下单'],
  '6-外带': ['没用优惠券？可以尝试', '继续下单'],
  '3-外送-可追加': ['餐品选少了？可以尝试', '追加商品', '合并配送还免配送费哦～'],
  '6-外送-可追加': ['没用优惠券？可以尝试', '追加商品', '合并配送还免配送费哦～'],
  '3-外送-不可追加': ['餐品选少了？可以尝试', '继续下单'],
  '6-外送-不可追加': ['没用优惠券？可以尝试', '继续下单'],
  '7-外送': ['忘记备注了？可以尝试', '去备注'],
  '7-外带': ['忘记备注了？可以尝试', '去备注'],
  '4-外送': ['电话填错了？可以尝试', '修改联系方式'],
  '4-外带': ['电话填错了？可以尝试', '修改联系方式'],
}

/** What would keep the order alive in spite of this reason. */
export function hintFor(code: string, type: OrderType, { canAppend }: { canAppend: boolean }) {
  if (type === ORDER_TYPE.TABLE) return
  const key = `${code}-${type === ORDER_TYPE.DELIVERY ? '外送' : '外带'}`
  return reasonMap[key] ?? reasonMap[`${key}-${canAppend ? '可追加' : '不可追加'}`]
}
