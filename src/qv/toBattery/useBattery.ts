/*
 * Holds the state of the power-bank page and the actions that change it. A load settles who is
 * signed in, then fetches the record, the coupons and the person's name together; a record with a
 * power bank out is fetched again every minute. Scanning leads to a device, the device to the
 * consent dialog, and that dialog to the borrowing. A purchase of coupons is remembered in
 * openExchange until the record or a reply settles it, so that a lost answer does not lead to
 * paying twice.
 */
import { useMemo, useRef, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { sleep } from '@/common/base-core/utilities/async'
import { trueTime } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import { getLocation as devicePosition } from '@/common/base-core/utilities/location'
import { isLost, sureOf } from '@/common/network/sureOf'
import { createSid } from '@/common/tracking/createSid'
import { tdTracker } from '@/common/tracking/tdTracker'
import { framework } from '@/platform/framework'
import type { HostUser } from '@/platform/host/contract'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { memberApi } from '@/qv/myHome/memberApi'
import { batteryApi, loadBatteryConfig } from './BatteryApi'
import { type Device, deviceIn } from './device'
import { exchangeFault, exchangeRequest, faultText } from './exchange'
import { scanBridge } from './scanBridge'
import type { BatteryRecord, ChargingCoupon, CouponForSale } from './wire'

export type DialogKind = 'gold' | 'coupon' | 'buy' | 'rule'

export interface ErrorInfo {
  errMsg: string
  errCode: string
  errData: string
}

const dialogEvents: Record<DialogKind, string> = {
  gold: 'mini_zdkcd_Vgoldauthorization_page_load',
  coupon: 'mini_zdkcd_cdcoupon_page_load',
  buy: 'mini_zdkcd_exchangecdcoupon_page_load',
  rule: 'mini_zdkcd_cdcouponexchangenotes_page_load',
}

/**
 * With no open exchange the answer is false, whatever the record says; otherwise the record has to
 * name that very request.
 */
const isBy = (exchange: OpenExchange | undefined, { lastExchange }: BatteryRecord) =>
  exchange !== undefined && exchange.requestId === lastExchange

export const report = (event: string, usercode?: string) => tdTracker.onEvent(event, event, { usercode })

interface OpenExchange {
  requestId: string
  activityId: string
  count: number
}

interface Person {
  userName?: string
  avatar?: string
}

/** Who is signed in, what the member has borrowed, and all that can be done about it. */
export function useBattery() {
  // Has three states: undefined until the first load has found out, null for a guest, and
  // otherwise the member. The isLogin that is returned keeps them apart.
  const [user, setUser] = useState<HostUser | null>()
  const [person, setPerson] = useState<Person>({})
  const [info, setInfo] = useState<BatteryRecord>()
  const [couponList, setCouponList] = useState<ChargingCoupon[]>()
  const [errorInfo, setErrorInfo] = useState<ErrorInfo>()
  const [dialogs, setDialogs] = useState<Partial<Record<DialogKind, boolean>>>({})
  const [isToastShow, setToastShow] = useState(false)
  const [device, setDevice] = useState<Device>()
  const content = useAnswer(loadBatteryConfig)
  // React calls newestOnly once, as the initial state, so every render asks the same object which
  // load is the newest.
  const [loads] = useState(newestOnly)
  // The user code whose data is on show, undefined for a guest. It is a ref because load must
  // compare with the latest value, not with that of the render it was created in.
  const shownFor = useRef<string>(undefined)
  /** The exchange whose outcome is not known yet. */
  const openExchange = useRef<OpenExchange>(undefined)
  const userCode = user?.su?.userCode

  // Stores the record and also returns it, since callers must judge it at once and the state only
  // changes with the next render.
  async function getBattery(token: string) {
    const record = await batteryApi.record(token)
    setInfo(record)
    // The member sees now what it has brought: the next purchase is another one.
    if (isBy(openExchange.current, record)) openExchange.current = undefined
    return record
  }
  const getCouponList = async (token: string) => setCouponList(await batteryApi.coupons(token))

  async function getPerson(token: string) {
    const { nickName, headImg } = await memberApi.assets(token)
    setPerson({ userName: nickName, avatar: headImg })
  }

  async function load() {
    if (content.state === 'failed') content.retry()
    // Asked for before the first wait, so that a load begun later makes this one give up once the
    // user is known.
    const isNewest = loads.ask()
    const known = await baseAuth.getUser()
    if (!isNewest()) return
    const member = known?.token ? known : null
    // Another customer, or none, wipes everything at once, before the new data is fetched. For the
    // same member the old data stays visible during a refresh.
    if (member?.su?.userCode !== shownFor.current) {
      // Nobody sees what the former customer has borrowed.
      shownFor.current = member?.su?.userCode
      setInfo(undefined)
      setCouponList(undefined)
      setPerson({})
      setDialogs({})
      openExchange.current = undefined
    }
    setUser(member)
    setErrorInfo(undefined)
    if (!member) return
    try {
      // The record and the coupons must both arrive, or the error notice appears. A missing name
      // only leaves a warning.
      await asMember((token) =>
        Promise.all([
          getBattery(token),
          getCouponList(token),
          getPerson(token).catch((error) => console.warn('The header goes without a name.', error)),
        ]),
      )
    } catch (error) {
      const { code, data } = (error ?? {}) as { code?: unknown; data?: unknown }
      if (isNewest())
        setErrorInfo({
          errMsg: '充电宝信息没有加载成功',
          errCode: String(code ?? ''),
          errData: typeof data === 'string' && data ? data : '下拉可以刷新',
        })
    }
  }
  useDidShow(() => void load())

  /** While a power bank is out it costs more by the hour, and it may come back to any device. */
  const nextLook = useMemo(() => (info?.hasUnCompletedOrder ? trueTime() + minute : undefined), [info])
  // The due time is worked out anew only when info is a different object. A successful look brings
  // one through getBattery, and a failed one copies the old record for that purpose; without the
  // copy the time would stay in the past.
  useWhenDue(nextLook, () =>
    asMember(getBattery).catch((error) => {
      console.warn('The borrowing stays as it was shown.', error)
      // The next look is due a minute from now.
      setInfo((last) => last && { ...last })
    }),
  )

  const signIn = useOneAtATime(async () => {
    if (await baseAuth.login()) await load()
  })

  // Apart from "rule", a kind is opened whatever the value is; only the rules can be closed from
  // here, with false. Each call is reported, and a configuration that failed to load gets another
  // try.
  function openDialog(value: boolean, kind: DialogKind) {
    if (!Object.hasOwn(dialogEvents, kind)) return
    report(dialogEvents[kind], userCode)
    if (content.state === 'failed') content.retry()
    setDialogs((open) => ({ ...open, [kind]: kind === 'rule' ? value : true }))
  }
  // Sets the value as given and reports nothing, so closing a dialog does not count as a page
  // view.
  const closedDialog = (value: boolean, kind: DialogKind) =>
    setDialogs((open) => ({ ...open, [kind]: value }))

  /** The device is known: the member agrees to what it costs. */
  const getLocation = () => openDialog(true, 'gold')

  function afterScan(text: string) {
    const found = deviceIn(text)
    if (!found) return void oru.showToast('请扫描Torvanel门店充电宝设备上的二维码', 'none', 2000)
    setDevice(found)
    getLocation()
  }

  // The sign-in comes first, and load is awaited because it clears all dialogs for a new member.
  // If it ran on during the scan, it could close the consent dialog that afterScan opens.
  const scan = useOneAtATime(async () => {
    if (!(await baseAuth.getUser())?.token) {
      if (!(await baseAuth.login())) return
      await load()
    }
    // The phone's own scanner is preferred, with the mini program's as the fallback. A cancelled
    // or failed scan leaves no text, and then nothing happens.
    const text = scanBridge.isEnabled()
      ? (await scanBridge.scan()).result
      : await framework.miniProgram?.scanCode().catch(() => undefined)
    if (text) afterScan(text)
  })

  const borrow = useOneAtATime(async () => {
    if (!device) return
    // A refused position does not keep the member from borrowing.
    const position = await devicePosition(1500)
    // Without a position both coordinates are left out of the request altogether.
    const wish = {
      ...device,
      ...(position && { latitude: position.latitude, longitude: position.longitude }),
    }
    // Passed to sureOf beside the request itself. It returns a record only if that shows a power
    // bank out, so an ordinary record is not mistaken for a successful borrowing.
    async function lookWhetherOut() {
      const record = await asMember(getBattery)
      return record?.hasUnCompletedOrder ? record : undefined
    }
    try {
      const record = await sureOf(() => asMember((token) => batteryApi.borrow(token, wish)), lookWhetherOut)
      closedDialog(false, 'gold')
      if (!record) return
      setInfo(record)
      oru.showToast('充电宝已弹出，请取走')
    } catch (error) {
      closedDialog(false, 'gold')
      void load()
      // A lost answer carries no refusal to quote, so the member is asked to look at the device
      // instead. The load begun above shows whether a power bank is out after all.
      const reason = isLost(error) ? undefined : (error as { desc?: string }).desc
      oru.showToast(reason || '没有收到设备的回应，请看看充电宝是否已弹出')
    }
  })

  // The refresh starts before the two-second notice, so both run side by side, and its failure is
  // caught at once because the purchase itself has succeeded. The last await keeps gotoExchange
  // busy until the refresh has ended.
  async function completeExchange() {
    openExchange.current = undefined
    report('mini_zdkcd_homepage_successfulexchangecd_load', userCode)
    setToastShow(true)
    const fresh = asMember((token) => Promise.all([getBattery(token), getCouponList(token)])).catch((error) =>
      console.warn('The new coupons show at the next refresh.', error),
    )
    // Until the dialog has closed, a further tap buys nothing.
    await sleep(2000)
    setToastShow(false)
    closedDialog(false, 'buy')
    await fresh
  }

  // Buys coupons in three steps: settle an earlier purchase that is still open, send the request
  // under a known id, then judge the reply. If the request throws, the record is read to see
  // whether the purchase went through anyway.
  const gotoExchange = useOneAtATime(async (count: number, credit: number, coupon: CouponForSale) => {
    // Kept in a local because getBattery empties the ref as soon as the record names this
    // exchange, and isBy must still have it to compare.
    const open = openExchange.current
    if (open) {
      // The last one may have spent V-gold without an answer: no other is asked for before that is known.
      const record = await asMember(getBattery).catch(() => undefined)
      if (!record) return void oru.showToast('还没有查到上次兑换的结果，请稍后再试')
      if (isBy(open, record)) return completeExchange()
    }
    const { activityId } = coupon
    // With 2 coupons of activity A still open, asking for 2 of A again reuses the id, while 3 of A
    // or 2 of B gets a new one.
    const isSame = open?.count === count && open.activityId === activityId
    // The same wish keeps its id, so that one still under way is not met twice.
    const exchange = isSame ? open : { requestId: createSid(), activityId, count }
    // Stored before the request goes out, so that it is remembered even if no answer comes back.
    openExchange.current = exchange
    const { requestId } = exchange
    let fault: string | undefined
    try {
      const reply = await asMember((token) =>
        batteryApi.getVgold(exchangeRequest({ token, count, credit, coupon, requestId })),
      )
      if (!reply) return
      fault = exchangeFault(reply)
    } catch (error) {
      // The answer may be lost and the V-gold spent: the record knows.
      const record = await asMember(getBattery).catch(() => undefined)
      // An unreadable record after a lost answer leaves the outcome open. If the record names this
      // request, fault stays undefined and the purchase counts as done; in the remaining cases it
      // is reported as failed.
      if (!record && isLost(error)) fault = '还没有查到兑换结果，请稍后再看'
      // Only the service words its refusals; the request layer has a number.
      else if (!record || !isBy(exchange, record))
        fault = (error as { desc?: string }).desc ? faultText(error) : '兑换失败'
    }
    if (fault === undefined) return completeExchange()
    oru.showToast(fault)
  })

  return {
    isLogin: user === undefined ? undefined : user !== null,
    ...person,
    phone: user?.su?.phone ?? user?.phone,
    userCode,
    info,
    config: content.value,
    loadConfig: content.retry,
    couponList,
    cid: device?.cid,
    errorInfo,
    dialogs,
    isToastShow,
    signIn,
    scan,
    borrow,
    openDialog,
    closedDialog,
    gotoExchange,
    onPullDownRefresh: load,
    gotoNearShop: () => nav.navigateTo('@/qv/nearByStore/index'),
  }
}
