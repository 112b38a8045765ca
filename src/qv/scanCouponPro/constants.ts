/** By these the service says that it takes the account for a risk. */
export const riskCodes = [
  '5910060',
  '5910061',
  '5910080',
  '5910100',
  '5208060',
  '5208061',
  '5208080',
  '52080060',
  '52080061',
  '52080080',
  '52080100',
]

const allGone = '来晚了，已经抢光啦～'

/** Why there is nothing to receive, as the customer reads it. */
export const NO_STOCK_TYPES: Record<string, string | undefined> = {
  PeriodTotalStock: allGone,
  ActTotalStock: allGone,
  CommandStock: allGone,
  StoreStock: allGone,
  StorePeriodStock: allGone,
  UserTotalNum: '您的领取次数已达上限',
  UserDayNum: '您的领取次数今日已达上限',
  UserWeekNum: '您的领取次数本周已达上限',
  notReceiveTime: '当前时间不可领券，请稍后再试',
  noParams: '参数缺失',
  noJoinAct: '该门店不参与该活动',
  noActConfig: '活动配置不存在',
  storeConfigErr: '门店配置异常，请联系客服',
  Order: '没有订单资格',
}

/** The reason behind each refusal to tell the status. */
export const ERRORCODE_MAP: Record<string, string | undefined> = {
  4153046: 'notReceiveTime',
  4153047: 'notReceiveTime',
  4154002: 'noParams',
  4153052: 'noJoinAct',
  4153004: 'noActConfig',
  4153030: 'storeConfigErr',
}
