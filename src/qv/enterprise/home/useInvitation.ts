import { useRef } from 'react'
import { nav } from '@/common/base-core/nav'
import { getEnterpriseInfoByCodeApi } from '@/qv/enterprise/api/enterpriseCalls'
import { OTHER_PAGES } from '@/qv/enterprise/other/pageNames'
import { becomeEmployee } from '@/qv/enterprise/state/becomeEmployee'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'
import { isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import type { ConfirmPopHandle } from './ConfirmPop'
import type { HomeParams } from './params'
import { trackEnterprise } from './trackIds'

const INVITED = 2
const SCANNED = 3

interface Offer {
  enterpriseName: string
  enterpriseCode: string
  addressId?: string
  bindSource?: typeof INVITED | typeof SCANNED
}

/** The invitation that a link carries, if it is one of this brand's. */
function invitationIn({
  b = '',
  e,
  a,
}: HomeParams): { enterpriseCode: string; addressId: string } | undefined {
  return String(b).toUpperCase() === 'QVHS' && e && a ? { enterpriseCode: e, addressId: a } : undefined
}

interface Visit {
  startAnew(): unknown
  /** What the link says counts once more when the customer comes back. */
  askAgain(): void
}

/** How the customer comes to a company: by invitation, by its code, or by looking for it. */
export function useInvitation(params: HomeParams, { startAnew, askAgain }: Visit) {
  const pop = useRef<ConfirmPopHandle>(undefined)
  const isPassive = params.agree === '0'
  const hideBindConfirm = () => pop.current?.closePop()

  function ask(content: string, txt: string, onClick: () => unknown, bottomTxt = '') {
    const btnList = [{ txt, onClick }]
    pop.current?.openPop({
      title: '企业专送',
      content,
      btnList,
      showClose: true,
      onClose: hideBindConfirm,
      bottomTxt,
    })
  }

  async function join(offer: Offer) {
    const { enterpriseCode, addressId, bindSource = INVITED } = offer
    hideBindConfirm()
    const { isJoined, isRefused, message } = await becomeEmployee({ addressId, bindSource, enterpriseCode })
    // A login that was over, and that the customer has not renewed, leaves a guest behind.
    if (isJoined || !isSignedIn()) return void (await startAnew())
    const words = isRefused ? message : '网络不稳定，没有收到结果，请稍后再试'
    if (words) toastInMiddle(words)
    // The customer may have joined another company on another phone.
    if (isRefused) await startAnew()
    // Nothing else on the page leads back to the invitation, and the service may only have been busy.
    if (!getEnterpriseState().bindStatus) showInviteBindConfirm(offer)
  }

  function showInviteBindConfirm(offer: Offer) {
    if (!isPassive) ask(`确认绑定${offer.enterpriseName}企业吗？`, '确认绑定', () => join(offer))
  }

  function showInviteConfirm(name: string) {
    if (isPassive) return
    ask(`您已绑定${name}企业，邀请好友绑定企业专送，得优惠券！`, '去邀请', () => {
      hideBindConfirm()
      void nav.navigateTo(OTHER_PAGES.INVITE)
    })
  }

  /** For who has come without an invitation. */
  function showBindConfirm() {
    if (isPassive) return
    ask(
      '绑定您所在的企业，餐品送到公司，付款可用企业餐补',
      '去绑定',
      () => {
        hideBindConfirm()
        trackEnterprise('enterprisetopic_employeebinding_clickd')
        void nav.navigateTo(OTHER_PAGES.COMPANY)
      },
      '企业还未开通？去注册',
    )
  }

  async function offerCompany(enterpriseCode: string, more: Partial<Offer>): Promise<void> {
    if (isPassive) return
    const reply = await getEnterpriseInfoByCodeApi({ enterpriseCode }).catch((error) =>
      console.warn('initInvite-getEnterpriseInfo: ', error),
    )
    if (!reply)
      return ask('网络不稳定，没有取到您的企业信息', '重新加载', () => {
        hideBindConfirm()
        return offerCompany(enterpriseCode, more)
      })
    const { code, data, message } = reply
    if (data?.enterpriseName)
      return showInviteBindConfirm({ enterpriseName: data.enterpriseName, enterpriseCode, ...more })
    if (code !== 0 && message) toastInMiddle(message)
    showBindConfirm()
  }

  /** Deals with what the link says, given the company that the customer belongs to. False when it says nothing. */
  async function initInvite(boundTo?: string): Promise<boolean> {
    const invitation = invitationIn(params)
    if (!invitation) return false
    if (boundTo) showInviteConfirm(boundTo)
    else await offerCompany(invitation.enterpriseCode, { addressId: invitation.addressId })
    return true
  }

  async function initScannedCode(boundTo?: string): Promise<boolean> {
    const { enterpriseCode, from } = params
    if (!enterpriseCode || from !== 'code') return false
    if (!boundTo) await offerCompany(enterpriseCode, { bindSource: SCANNED })
    else if (!isPassive && getEnterpriseState().selectEnterprise?.enterpriseCode !== enterpriseCode)
      ask(`您已绑定${boundTo}，要换企业请先解除绑定`, '去解除绑定', () => {
        hideBindConfirm()
        askAgain()
        void nav.navigateTo(OTHER_PAGES.COMPANY)
      })
    return true
  }

  return {
    popProps: {
      onRef(handle: ConfirmPopHandle) {
        pop.current = handle
      },
      closeConfirm() {
        hideBindConfirm()
        trackEnterprise('enterprisetopic_enterpriseregistration_click')
        void nav.navigateTo(OTHER_PAGES.REGISTER)
      },
    },
    initInvite,
    initScannedCode,
    showBindConfirm,
    hideBindConfirm,
  }
}
