import { useEffect, useRef, useState } from 'react'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { trueTime } from '@/common/base-core/utilities/clock'
import { useEvent } from '@/platform/events'
import { useDidHide, useDidShow, usePage } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { getChannelContent, getPortalConfigDetail } from '@/qv/enterprise/api/enterpriseCalls'
import { enterpriseShare } from '@/qv/enterprise/other/share/enterpriseShare'
import { bindActions, forgetCustomer, isRecent, NO_COMPANY, takesTime } from '@/qv/enterprise/state/actions'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'
import { COMPANY_HOME } from '@/qv/ordering/core/company'
import { ENTRY_SCENE_TYPE, EVENT_CENTER_KEYS } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getUserInfoWithApiLogin, signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { firstPlaceOf } from '@/qv/ordering/services/start/firstPlace'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { addressInUse } from './companyVisit'
import { communityCode, type HomeParams, isForCommunity } from './params'
import { trackEnterprise } from './trackIds'
import { useInvitation } from './useInvitation'
import { goToMenu, type Intent } from './useOrderingEntry'

/** "outsider" belongs to no company; "ready" may order. */
type HomeState = 'waiting' | 'failed' | 'guest' | 'outsider' | 'ready'

/** Company and community share what is chosen; the one's address is not for the other. */
function setVariant(isCommunity: boolean) {
  if (getEnterpriseState().isCommunity === isCommunity) return
  bindActions.doSetSelectEnterprise(null)
  bindActions.setEnterpriseData({ isCommunity })
  bindActions.orderFromCommunity()
}

async function loadPortal(gbCityCode?: string) {
  bindActions.setPortalConfigDetailAction(await getPortalConfigDetail(gbCityCode))
}

/** The stay on the company's home: who the customer is, and what can be done for them. */
export function useHome() {
  const params = usePage<HomeParams>()?.options ?? {}
  const [isCommunity] = useState(() => isForCommunity(params))
  const [state, setState] = useState<HomeState>('waiting')
  const [starts] = useState(newestOnly)
  const { entrance, orderId, orderAddressId } = params
  const intent = useRef<Intent | undefined>(entrance && orderId ? { entrance, orderId } : undefined)
  const orderAddress = useRef(entrance === 'buyAgain' ? orderAddressId : undefined)
  /** Asked once a visit; whoever comes back from another page knows. */
  const hasAsked = useRef(false)
  const hideLogin = useRef<() => void>(undefined)
  const invitation = useInvitation(params, {
    startAnew: () => start(),
    askAgain() {
      hasAsked.current = false
    },
  })

  const onClickBackBtn = () => nav.navigateBack()

  function showLoginModal() {
    if (params.agree === '0') return
    hideLogin.current?.()
    hideLogin.current = layoutService.alert({
      title: '登录后才能使用哦',
      btnText: '去登录',
      onBtnClick: () => void signIn(),
      showClose: true,
      onClosePress() {
        void onClickBackBtn()
        // The page goes, and the question with it.
        return true
      },
    })
  }

  async function signIn() {
    if (!(await signInToOrder().catch(() => false))) return showLoginModal()
    hideLogin.current?.()
    await start()
  }

  /** What is bought again goes where it went, and a cart that was `left` where it was to go. */
  async function takeOrderAddress(left?: string) {
    const wanted = orderAddress.current ?? left
    orderAddress.current = undefined
    const state = getEnterpriseState()
    if (!wanted || addressInUse(state)?.id === wanted) return
    const ofCompany = state.enterpriseInfo?.addressList?.find(({ id }) => id === wanted)
    if (isCommunity) {
      if (state.trialAddressList.some(({ addressId }) => addressId === wanted))
        await bindActions.setDefaultTrialAddress({ addressId: wanted })
    } else if (ofCompany)
      bindActions.doSetSelectEnterprise({ selectedAddress: ofCompany, currentNearestStore: undefined })
  }

  /** Opens the menu at once for who wants more of an order, where nothing else is to be chosen. */
  async function followIntent(isNewest: () => boolean) {
    const wanted = intent.current
    if (!wanted || !isNewest()) return
    const { currentNearestStore = {}, bookingTime } = getEnterpriseState().selectEnterprise ?? {}
    if (wanted.entrance === 'buyAgain') {
      // The food would go elsewhere, which the customer is to see here.
      if (orderAddressId && addressInUse(getEnterpriseState())?.id !== orderAddressId) return
      if (!currentNearestStore.storeCode) return
      if (bookingTime === undefined && !takesTime(currentNearestStore, 0)) return
      if (bookingTime === undefined) bindActions.doSetSelectEnterprise({ bookingTime: 0 })
    }
    intent.current = undefined
    await goToMenu(wanted)
  }

  async function askOnce(boundTo?: string) {
    if (hasAsked.current) return
    hasAsked.current = true
    const isAnswered = (await invitation.initInvite(boundTo)) || (await invitation.initScannedCode(boundTo))
    if (!isAnswered && !boundTo) invitation.showBindConfirm()
  }

  async function onLoginDoneInit(isNewest: () => boolean) {
    const left = getEnterpriseState().selectEnterprise ? undefined : firstPlaceOf({}, true).place?.addressId
    const { code, selectEnterprise } = await bindActions.doAuthUserForEnterprise()
    if (!isNewest()) return
    if (code === NO_COMPANY) {
      setState('outsider')
      return askOnce()
    }
    // A lost answer changes nothing for who was seen to belong to a company.
    if (code !== 0) return setState((before) => (before === 'ready' ? before : 'failed'))
    await takeOrderAddress(left)
    const hasStore = isRecent(getEnterpriseState().selectEnterprise?.currentNearestStore)
    await Promise.all([
      bindActions.getEnabledModules(),
      bindActions.getMealSubsidyBalance(),
      !hasStore && bindActions.setEnterpriseNearestStore(),
    ])
    if (!isNewest()) return
    setState('ready')
    await askOnce(selectEnterprise?.enterpriseName)
    await followIntent(isNewest)
  }

  async function onLoginDoneInitCommunity(isNewest: () => boolean) {
    const before = getEnterpriseState().selectedAddress
    const [community, addresses] = await Promise.all([
      bindActions.getEnterpriseInfoByCode({ enterpriseCode: communityCode() }),
      bindActions.refreshTrialAddressList(true, false),
    ])
    if (!isNewest()) return
    if (community.code !== 0 || addresses.code !== 0)
      return setState((before) => (before === 'ready' ? before : 'failed'))
    setState('ready')
    await takeOrderAddress()
    if (!isNewest()) return
    const { selectedAddress, communityCurrentStore, selectEnterprise } = getEnterpriseState()
    // Another phone has chosen it, or this one and the answer was lost.
    if (before && selectedAddress && before.addressId !== selectedAddress.addressId)
      toastInMiddle(`送餐地址现在是${selectedAddress.mainAddress}`)
    const { currentStore } = communityCurrentStore
    const isAddition = intent.current?.entrance === 'append'
    const bookingTime = selectEnterprise?.bookingTime
    const hasPassed = Boolean(bookingTime) && bookingTime! < trueTime()
    if (currentStore?.store && (hasPassed || !isRecent(currentStore)) && !isAddition)
      await bindActions.refreshCommunityStore()
    if (selectedAddress && !currentStore?.store && !isAddition)
      await bindActions.loadCommunityStore(undefined, () => void followIntent(isNewest))
    else await followIntent(isNewest)
  }

  async function start() {
    const isNewest = starts.ask()
    setState((before) => (before === 'failed' || before === 'guest' ? 'waiting' : before))
    const user = await getUserInfoWithApiLogin().catch(() => initialData().userInfo)
    if (!isNewest()) return
    if (!user?.token) {
      forgetCustomer()
      // Whoever signs in next may have come for the invitation.
      hasAsked.current = false
      setState('guest')
      return showLoginModal()
    }
    await (isCommunity ? onLoginDoneInitCommunity : onLoginDoneInit)(isNewest)
  }

  useDidShow(() => {
    setVariant(isCommunity)
    // The menu may have opened a visit of its own meanwhile; here everything is the company's.
    DataControl.routerParamsMerge({ sceneType: ENTRY_SCENE_TYPE.ENTERPRISE })
    void start()
  })

  useDidHide(() => {
    // It asks anew when it is seen again, and leads nowhere from under another page.
    starts.forget()
    // What lies below this page may be a private menu.
    if (!nav.getPage(COMPANY_HOME)) DataControl.setValues('routerParams', undefined)
  })

  useEffect(() => {
    trackEnterprise('enterprisetopic_page_load')
    void getChannelContent().then(bindActions.setEnterpriseCmsData)
    void loadPortal(getEnterpriseState().selectEnterprise?.gbCityCode)
    return () => hideLogin.current?.()
  }, [])

  const reloads = useRef(new Set<ReturnType<typeof setTimeout>>())
  useEffect(() => () => reloads.current.forEach(clearTimeout), [])
  useEvent(EVENT_CENTER_KEYS.PORTAL_STORE_CHANGED, ({ gbCityCode } = {}) => {
    const timer = setTimeout(() => {
      reloads.current.delete(timer)
      void loadPortal(gbCityCode)
    }, 200)
    reloads.current.add(timer)
  })
  // The next order is wanted at the same time.
  useEvent('COMPANY_TIME_CHOSEN', (bookingTime) => bindActions.doSetSelectEnterprise({ bookingTime }))
  useEvent(EVENT_CENTER_KEYS.UNBIND_ENTERPRISE, () => !isCommunity && setState('outsider'))

  async function handleShare() {
    const { bindStatus } = getEnterpriseState()
    if (isCommunity) adClickedWithObject({ id: 'share', positionId: 'bigorder_share_click', ext: {} })
    else
      trackEnterprise('enterprisetopic_share_click', {
        userCode: initialData().userInfo?.userCode,
        binding: bindStatus ? 'Y' : 'N',
      })
    await enterpriseShare.shareMini({ sharefrom: 'home' })
  }

  return {
    params,
    isCommunity,
    state,
    intent,
    popProps: invitation.popProps,
    retry: start,
    signIn,
    handleShare,
    onClickBackBtn,
  }
}
