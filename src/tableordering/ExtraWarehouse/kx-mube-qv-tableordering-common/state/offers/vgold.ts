import { Api } from '@table/config/api'
import { isOnPage, pageFlag } from '@table/config/pages'
import { deviceFields } from '@table/request/deviceFields'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { changeOrder, tellRefusal } from '@table/state/orders/changeOrder'
import { offerSlots } from '@table/state/orders/offerSlots'
import { orderId, tableOrder } from '@table/state/orders/slice'
import { tell } from '@table/utils/dialogs'
import type { VGoldInfo, VGoldRules } from '@table/wire/benefitCalls'
import { CODE } from '@table/wire/codes'
import type { VGoldRule } from '@table/wire/order'
import { appService } from '@/common/base-core/hostServices'
import { store } from '@/common/base-core/store/store'
import { fieldsOf } from '@/common/network/unpacked'
import { tracker } from '@/common/tracking/tracker'
import { newestOnly } from '@/platform/newestOnly'
import { getCouponList } from './coupons'
import { DRAWABLE, type VGoldStanding, vjinActions, vjinState } from './vjinSlice'

const quiet = { showLoading: false, confirm: false }

/** V-gold can be chosen, or a reason is given why not. */
const SHOWN = [1, 3, 4]

/** What the menu says of the diner's V-gold, in its yellow strip. */
export function takeVInfo({ info, limitedInfo }: VGoldInfo, { withMenu = false } = {}) {
  const { redYellowBar, yellowbar = '', vgoldAvailable } = limitedInfo ?? {}
  const isUsable = vgoldAvailable === undefined || Number(vgoldAvailable) === 1
  const bar = redYellowBar || yellowbar
  const told = withMenu || isUsable ? bar : ''
  store.dispatch(
    vjinActions.updateVjin({
      vInfo: info ?? null,
      yellowbarList: told.split('@'),
      yellowbarDiscountList: bar.replaceAll('@', '').split(/(\d+)/),
      ...(bar && { yellowbarFlag: vjinState().yellowbarFlag ?? true }),
    }),
  )
}

export async function queryVInfo({ showLoading = false } = {}) {
  if (!diner().token) return
  const reply = await tableRequest({
    url: Api.queryVInfo,
    param: { orderId: orderId(), userCode: diner().userCode, frontPage: pageFlag() },
    showLoading,
    confirm: false,
  }).catch((error) => void console.warn('queryVInfo', error))
  if (reply?.code === 0 && reply.data) takeVInfo(reply.data)
  return reply ?? undefined
}

function standingOf({
  balance,
  status,
  msg = '',
  vgoldAvailable,
  disabledReason = '',
  ruleVos,
}: VGoldRules): VGoldStanding {
  const hasReason = vgoldAvailable === '3' || vgoldAvailable === '4'
  const why = hasReason ? disabledReason : msg.replaceAll('#', '')
  const vMsg = status === 1 ? msg : why
  return { balance, vStatus: status, vgoldAvailable, vMsg, ruleVosList: ruleVos ?? [] }
}

/** An order takes one diner's V-gold, who alone can take it off again. The order itself knows for whom it came. */
export const isMatesVGold = (applied?: VGoldRule) =>
  Boolean(applied?.code) && applied?.userCode !== tableOrder()?.currentUser?.userCode

const read = (rule: VGoldRule): VGoldRule =>
  typeof rule.limits === 'string' ? { ...rule, limits: fieldsOf<object>(rule.limits) } : rule

const questions = newestOnly()

/** What V-gold can take off the order, for the settlement page. */
export async function loadVGoldRules() {
  if (!diner().token) return void store.dispatch(vjinActions.setIsChecked(false))
  const isNewest = questions.ask()
  const [info, rules] = await Promise.all([
    queryVInfo(),
    tableRequest({
      url: Api.queryRules,
      param: { orderId: orderId(), frontPage: pageFlag() },
      ...quiet,
    }).catch((error) => void console.warn('loadVGoldRules', error)),
  ])
  // Without an answer what is known stays, so that the diner can still change it.
  if (!isNewest() || !info || !rules) return
  const available = info.data?.limitedInfo?.vgoldAvailable
  const isShown = available === undefined || SHOWN.includes(Number(available))
  if (info.code !== 0 || !isShown || rules.code !== 0 || !rules.data)
    return void store.dispatch(vjinActions.setIsChecked(false))
  const { redPacketRuleList = null, vjinRandomMax = 0 } = rules.data
  const ruleVos = (rules.data.ruleVos ?? []).map(read)
  const { ruleVo } = tableOrder() ?? {}
  const usual = ruleVos.findLast(({ isDefault }) => Number(isDefault) === 1) ?? {}
  const vSuccess = standingOf(rules.data)
  store.dispatch(
    vjinActions.updateVjin({
      ruleVos,
      selectRuleVos: ruleVo?.code && !isMatesVGold(ruleVo) ? read(ruleVo) : usual,
      vSuccess,
      vGold: true,
      isChecked: true,
      luckyRule: redPacketRuleList,
      vjinRandomMax,
      vjinRandom: redPacketRuleList?.status === 1 ? { codeStatus: DRAWABLE } : null,
    }),
  )
  return { vSuccess, vGold: true, selectRuleVos: usual }
}

offerSlots.checkQueryAvailable = loadVGoldRules

const isSame = (one: VGoldRule, other: VGoldRule) =>
  one.pointThreshold === other.pointThreshold && one.deductionAmount === other.deductionAmount

/** The code stands for other refusals, too. */
const AMOUNT_TOO_LOW = '订单金额不满足所选V金门槛'

/** Puts V-gold on the order by a rule, or takes it off. False when the rule is not allowed. */
export async function onChangeUseVjin(
  use: boolean,
  rule: VGoldRule = vjinState().selectRuleVos,
  { quiet = false } = {},
) {
  const known = vjinState().ruleVos.find((each) => isSame(each, rule))
  if (use && Number(known?.status) < 0) return false
  const { orderNo, store: place } = tableOrder() ?? {}
  tracker.adClickedWithObject({
    id: orderNo,
    positionId: 'ordering_settlement_vjin',
    ext: {
      orderId: orderNo,
      usercode: diner().userCode,
      storeCode: place?.storeCode,
      value: use ? rule.deductionAmount : 0,
    },
  })
  const reply = use
    ? await changeOrder(Api.useVjin, { ruleVo: rule, frontPage: pageFlag() }, { quiet: true })
    : await changeOrder(Api.unUseVjin, { frontPage: pageFlag() }, { quiet: true })
  store.dispatch(vjinActions.updateVjin({ useVj: Boolean(tableOrder()?.ruleVo?.code) }))
  if (isOnPage('settlement')) void getCouponList()
  if (reply.code === 0) {
    if (use) store.dispatch(vjinActions.setSelectRuleVos(rule))
  } else if (reply.code === CODE.VGOLD_AMOUNT_TOO_LOW && reply.message === AMOUNT_TOO_LOW)
    tell('还未达到V金使用条件哦~', {
      frontCode: reply.code,
      ptTraceId: reply.traceId,
      onClick: () => void loadVGoldRules(),
    })
  else if (!quiet) tellRefusal(reply)
  return reply
}

/** Before one pays: whether the V-gold on the order still holds. Nothing without an answer. */
export const checkOrderVGold = () =>
  tableRequest({
    url: Api.checkVgold,
    param: { orderId: orderId(), userCode: tableOrder()?.ruleVo?.userCode ?? diner().userCode },
  }).catch((error) => void console.warn('checkOrderVGold', error))

/** Draws a random deduction. It spends V-gold, so it is sent once, and the order is asked for afterwards. */
export async function exchangeVGoldLuckyPacket(more: { code?: string } = {}) {
  const device = await appService?.getDeviceInfo()
  const reply = await changeOrder(
    Api.getLuckyByVGold,
    {
      userCode: diner().userCode,
      ...more,
      td_id: device?.talkingDataId,
      frontPage: pageFlag(),
      ...(await deviceFields()),
    },
    { quiet: true, needFingerPrint: true },
  ).catch((error) => void console.warn('exchangeVGoldLuckyPacket', error))
  if (reply?.code === 0 && reply.data) store.dispatch(vjinActions.setVjinRandom(reply.data))
  return reply ?? undefined
}
