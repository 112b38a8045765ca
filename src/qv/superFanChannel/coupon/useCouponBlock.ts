import { useCallback, useEffect, useReducer, useRef } from 'react'
import { asMember } from '@/common/auth/asMember'
import { isLoginOver, isLoginOverCode } from '@/common/auth/loginOver'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { trueTime } from '@/common/base-core/utilities/clock'
import { openToUse } from '@/common/marketing/jumpLinks'
import { sureOf } from '@/common/network/sureOf'
import { eventCenter, useEvent } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { NO_STOCK_TYPES } from '@/qv/scanCouponPro/constants'
import { type PeopleType, VERIFT_COUPON_STATUS } from '@/qv/superFanChannel/constants'
import { useChannel } from '@/qv/superFanChannel/DataControl'
import { isNeedVerify, login, refreshMember } from '@/qv/superFanChannel/membership'
import { superFanApi } from '@/qv/superFanChannel/SuperFanApi'
import { setVerifyInfo } from '@/qv/superFanChannel/state'
import { onTdEvent } from '@/qv/superFanChannel/tracking'
import type { Block, ClaimReply, ClaimStatus, CouponConfig } from '@/qv/superFanChannel/wire'
import { checkTimeInPeriod, couponLook, type ScanCouponConfig, statusOf, withStatus } from './couponLook'

const riskCodes = ['5910060', '5910061', '5910080', '5910100']
/** The member has the coupon, whatever this page thought. */
const claimedCodes = ['4153033', '4153035', '4153036']

const failed = '领取失败！'

const infoOf = (cid: string) => store.getState().mktChannel.verifyInfo[cid]

/** A coupon of the channel: how it looks, and what a press on its button does. */
export function useCouponBlock(
  block: Block<CouponConfig>,
  scanCoupon: ScanCouponConfig | undefined,
  loadConfig: () => Promise<ScanCouponConfig | undefined>,
) {
  const { componentId, componentType, areaType, areaIndex, configObj } = block
  const { cid, routerParams, userInfo, verifyInfo } = useChannel()
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  useWhenDue(configObj.startTime, redraw)
  useWhenDue(configObj.endTime, redraw)
  const status = statusOf(verifyInfo?.compoentsCheckInfo?.[componentId], areaType)
  const look = couponLook(block, { scanCoupon, status, now: trueTime() })
  const isForVerified = componentType === 'VerifyCoupon'

  function keep(next: ClaimStatus) {
    const known = infoOf(cid)
    const compoentsCheckInfo = {
      ...known?.compoentsCheckInfo,
      [componentId]: withStatus(known?.compoentsCheckInfo?.[componentId], areaType, next),
    }
    store.dispatch(setVerifyInfo({ cid, verifyInfo: { ...known, compoentsCheckInfo } }))
  }

  async function tell({ error, error_description = '', error_data, body }: ClaimReply) {
    const code = String(error ?? 0)
    if (code === '0') {
      layoutService.toast('领取成功')
      if (body?.checkRes) keep(body.checkRes)
    } else if (riskCodes.includes(code)) layoutService.toast('抱歉，您的账号可能存在异常，请稍后再试')
    else if (claimedCodes.includes(code)) {
      layoutService.toast(`${error_description}(${code} ${error_data ?? ''})`)
      keep({ received: true, continueReceive: false })
      // The server knows the coupon's number, with which it is used.
      await refreshMember(cid)
    } else layoutService.toast(error_description || failed)
  }

  /** What is known of the member may be newer than what was drawn at the tap. */
  const claim = useOneAtATime(async () => {
    const config = scanCoupon?.activityId ? scanCoupon : await loadConfig()
    if (!config?.activityId) return layoutService.toast('网络不太好，请稍后再试')
    const current = statusOf(infoOf(cid)?.compoentsCheckInfo?.[componentId], areaType)
    const { stage, isShown } = couponLook(block, { scanCoupon: config, status: current, now: trueTime() })
    if (stage === 'claimed') return layoutService.toast('您已经领取过啦，可以直接使用')
    if (current?.spent) return layoutService.toast('您已经领取过啦')
    if (stage !== 'open' || !isShown) return
    if (current?.continueReceive === false)
      return layoutService.toast(NO_STOCK_TYPES[current.noStockType ?? ''] ?? failed)
    const { startTimePeriod, endTimePeriod } = config
    if (startTimePeriod && endTimePeriod && !checkTimeInPeriod(startTimePeriod, endTimePeriod, trueTime()))
      return layoutService.toast('当前时间不可领券，请稍后再试')
    let wasOver = false
    async function send(token: string) {
      const reply = await superFanApi.fetchCoupon({ token, activityId: cid, componentId, areaType })
      if (!isLoginOverCode(reply.error)) return reply
      wasOver = true
      layoutService.toast('当前登录已失效')
      throw { code: reply.error }
    }
    try {
      const reply = await sureOf(
        () => asMember(send),
        () => lookUp(current),
      )
      if (wasOver) await refreshMember(cid)
      if (reply) await tell(reply)
    } catch (error) {
      console.warn('The claim came to nothing.', error)
      if (!isLoginOver(error)) layoutService.toast('网络不太好，请稍后再试')
    }
  })

  /** What the member has of this coupon after a claim without an answer. */
  async function lookUp(before?: ClaimStatus): Promise<ClaimReply | undefined> {
    const known = (await refreshMember(cid))?.verifyInfo?.compoentsCheckInfo?.[componentId]
    const checkRes = statusOf(known, areaType)
    // Of one that can be had again, the first may be all there is.
    const isNew = !before?.received || checkRes?.continueReceive === false
    return checkRes?.received && isNew ? { body: { checkRes } } : undefined
  }

  const waiting = useRef<(type: PeopleType) => void>(undefined)
  const stopWaiting = useCallback(() => {
    if (waiting.current) eventCenter.off('KEY_CONTINUE_COUPON', waiting.current)
    waiting.current = undefined
  }, [])
  useEffect(() => stopWaiting, [stopWaiting])
  useEvent('STUDENT_VERIFY', (result) => {
    if (result?.body?.error === 'rejectVerify' && !result.body.isElsewhere) stopWaiting()
  })

  /** Only the coupon that was tapped last goes on, once. */
  function claimWhenVerified() {
    waiting.current = (type) => {
      if (type !== configObj.featurePerson) return
      stopWaiting()
      void claim()
    }
    eventCenter.off('KEY_CONTINUE_COUPON').on('KEY_CONTINUE_COUPON', waiting.current)
  }

  const press = useOneAtATime(async () => {
    if (look.stage === 'closed') return
    const seen = { cid, areaIndex, peopletype: verifyInfo?.type }
    const { storeCode, utm_source } = routerParams
    if (look.stage === 'claimed') {
      const claimstatus = VERIFT_COUPON_STATUS.TOUSE
      if (isForVerified) onTdEvent('verifyCouponClickToUse', { ...seen, claimstatus })
      else onTdEvent('normalCouponToUse', seen)
      await openToUse(configObj.jumpLinkObj, status?.coupon, {}, { storeCode, utm_source })
      return
    }
    if (isForVerified) {
      const claimstatus = userInfo?.token ? VERIFT_COUPON_STATUS.UNCOUPON : VERIFT_COUPON_STATUS.NOTLOGIN
      onTdEvent('verifyCouponClick', { ...seen, claimstatus })
    } else onTdEvent('normalCouponClick', { ...seen, claimstatus: 'unclaimed' })

    const standing = userInfo?.token ? { userInfo, verifyInfo } : await login(cid)
    if (!standing?.userInfo.token) return
    if (await isNeedVerify(block, standing.verifyInfo, standing.userInfo, cid)) claimWhenVerified()
    else await claim()
  })

  return { look, press }
}
