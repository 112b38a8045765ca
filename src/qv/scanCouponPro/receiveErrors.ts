import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import type { JumpLink } from '@/common/marketing/jumpLinks'
import { eventCenter } from '@/platform/events'
import { riskCodes } from './constants'
import { setDisableScanCoupon } from './state'
import type { ScanCouponActivity } from './wire'

/** What the message modal says, and where its button leads. */
export interface MessageContent {
  title?: string
  text?: string
  buttonText?: string
  notGroupFansBtnJumpLinkObj?: JumpLink
}

declare module '@/platform/events' {
  interface AppEvents {
    SHOW_MESSAGE_MODAL: [content: MessageContent]
  }
}

export interface ReceiveFailure {
  code?: string | number
  desc?: string
  /** A plain failure: the customer is told this and nothing else. */
  message?: string
}

interface Telling {
  texts: Pick<NonNullable<ScanCouponActivity['pageData']>, 'failText' | 'nonMember'>
  /** Shows a warning for a moment. */
  warn: (text: string) => void
  /** The account may not receive the coupon at all. */
  restrict: () => void
}

const groupOnly = '很抱歉～该口令仅限\n【Torvanel社群成员】可以领取'

const soonGone = ['4153021', '4153022']
const failed = ['4153020', '4153023']
const explained = ['4153060', '4153001', '4153002', '4153061', '4153040', '4153042']
const warned = ['4153044', '4153045', '4153024', '4153025', '4153063']
const restricted = ['4153035', '4153036', '4153033', '4153056']

export const isForGroup = ({ code }: ReceiveFailure) => String(code) === '4153062'

/** Tells the customer why nothing was received. A login that was over has been renewed before, and tried again. */
export function handleReceiveError(failure: ReceiveFailure, telling: Telling) {
  const { code, desc = '', message } = failure
  const { failText, nonMember = {} } = telling.texts
  const reason = String(code)
  const open = (content: MessageContent) => eventCenter.trigger('SHOW_MESSAGE_MODAL', content)

  if (message) layoutService.toast(message)
  else if (riskCodes.includes(reason)) layoutService.toast('抱歉，您的账号可能存在异常，请稍后再试。')
  else if (soonGone.includes(reason)) open({ title: '手慢了～', text: desc })
  else if (failed.includes(reason)) open({ title: '领取失败', text: failText })
  else if (explained.includes(reason)) open({ text: desc })
  else if (warned.includes(reason)) telling.warn(desc)
  else if (isForGroup(failure))
    open({
      title: nonMember.title,
      text: nonMember.text || groupOnly,
      buttonText: nonMember.btnText || '立即加入Torvanel社群',
      notGroupFansBtnJumpLinkObj: nonMember.link,
    })
  else if (restricted.includes(reason)) telling.restrict()
  else {
    if (reason === '4153057') store.dispatch(setDisableScanCoupon(true))
    layoutService.toast(desc)
  }
}
