import { CODE } from '@table/wire/codes'

interface Notice {
  text: string
  /** Told in a dialog by the request itself; any other is for the caller to show. */
  dialog?: true
}

/** What the table's service means by its codes, where its own message is not for diners. */
const notices: Record<number, Notice | undefined> = {
  [CODE.LOGIN_OVER]: { text: '您的登录已过期，请重新登录', dialog: true },
  [CODE.ORDER_CHANGED]: { text: '订单有变化，请确认后再试' },
  [CODE.COPIED_IN_PART]: { text: '部分餐品已下架或售罄，未能为您加入购物车' },
  [CODE.COPIED_WITH_CHANGES]: { text: '部分餐品有变化，请确认后下单' },
  [CODE.COPIED_WITHOUT_OFFERS]: { text: '赠品和优惠餐品未加入购物车，可重新选择优惠' },
  [CODE.LINES_CHANGED]: { text: '您的菜品发生变化，请重新确认' },
  [CODE.LINES_GONE]: { text: '您的菜品发生变化，请重新确认' },
  [CODE.MATE_IS_CHOOSING]: { text: '同桌正在点餐，暂时不能清空购物车' },
  [CODE.COUPON_REFUSED]: { text: '该优惠券暂不可用，请选择其他优惠', dialog: true },
}

/** What to tell the diner about a code; nothing when the reply's own message says it best. */
export const getCodeMes = (code?: number, _address?: string) => notices[code ?? 0]?.text

export const isToldInDialog = (code: number) => notices[code]?.dialog === true
