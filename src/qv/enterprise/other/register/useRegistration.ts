import { useEffect, useRef, useState } from 'react'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { hideKeyboard } from '@/platform/keyboard'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'
import { joinCompany } from '@/qv/enterprise/other/joinCompany'
import { agreement, customerService, getRandomNumberString } from '@/qv/enterprise/other/me/config'
import { loadRegistration, submitRegistration } from '@/qv/enterprise/other/othersApi'
import { goHome } from '@/qv/enterprise/other/pageNames'
import { enterpriseShare } from '@/qv/enterprise/other/share/enterpriseShare'
import { useCustomer } from '@/qv/enterprise/other/useCustomer'
import { ALREADY_SERVED, type Registration } from '@/qv/enterprise/other/wire'
import { bindActions } from '@/qv/enterprise/state/actions'
import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { cityOpener } from '@/qv/selection/cityOpener'
import { type ApplyFormState, emptyForm, isFull, validate } from './applyForm'

const tell = (message: string) => layoutService.toast({ message, position: 'middle' })

/** What happens on the page where a company applies for the service. */
export function useRegistration() {
  const params = usePage<Record<string, unknown>>()?.options ?? {}
  const { user, isKnown, signIn } = useCustomer()
  const { applyStatus, applyData } = useAppSelector((state) => state.enterprise_data)
  const [hasFailed, setFailed] = useState(false)
  const [submiting, setSubmiting] = useState(false)
  const [served, setServed] = useState<EnterpriseRecord>()
  /** Every attempt to send one application carries the same number, so that it counts once. */
  const requestId = useRef(getRandomNumberString(16))
  const token = user?.token

  // What another member has applied with is nobody else's business.
  const userCode = user?.userCode
  const registration = applyStatus?.userCode === userCode ? applyStatus?.registration : undefined
  const form = applyData?.userCode === userCode && applyData ? applyData.form : emptyForm(user?.phone)
  const change = (fields: Partial<ApplyFormState>) =>
    bindActions.saveApplyData({ userCode, form: { ...form, ...fields } })

  const getRegisterStatus = useOneAtATime(async () => {
    setFailed(false)
    try {
      bindActions.setApplyStatus({ userCode, registration: await loadRegistration() })
    } catch (error) {
      console.warn('getRegisterStatus', error)
      setFailed(true)
    }
  })
  useEffect(() => {
    if (token) void getRegisterStatus()
  }, [token])

  function finish(sent: Registration) {
    bindActions.saveApplyData(null)
    bindActions.setApplyStatus({ userCode, registration: sent })
  }
  const submit = useOneAtATime(async () => {
    hideKeyboard()
    const { valid, msg } = validate(form)
    if (!valid) return void tell(msg)
    const { applyInfo, scale, gbCityCode, currentCityName: cityName } = form
    const request = {
      ...applyInfo,
      scale,
      gbCityCode,
      cityName,
      agree: true,
      requestId: requestId.current,
    } as const
    setSubmiting(true)
    try {
      const reply = await submitRegistration(request).catch(() => undefined)
      if (reply?.code === ALREADY_SERVED) setServed((reply.data ?? {}) as EnterpriseRecord)
      else if (reply?.code === 0) finish(reply.data ?? { registerStatus: 'submitted' })
      else if (reply?.code) tell(reply.message ?? reply.msg ?? '没有提交成功，请稍后再试')
      else {
        // The answer is lost, the application perhaps not.
        const found = await loadRegistration().catch(() => undefined)
        if (found?.registerStatus && found.registerStatus !== 'fail') finish(found)
        else tell('网络不稳定，请再提交一次')
      }
    } finally {
      setSubmiting(false)
    }
  })

  return {
    state: !isKnown
      ? 'waiting'
      : !token
        ? 'guest'
        : hasFailed
          ? 'failed'
          : registration
            ? 'there'
            : 'waiting',
    registration,
    form,
    served,
    submiting,
    isInfoFull: isFull(form),
    change,
    getRegisterStatus,
    signIn,
    submit,
    hideRepeatPop: () => setServed(undefined),
    confirmBind: useOneAtATime(async () => {
      setServed(undefined)
      if (served) await joinCompany(served)
    }),
    chooseCity: useOneAtATime(async () => {
      hideKeyboard()
      const city = await cityOpener.open()
      if (city) change({ currentCityName: city.cityNameZh, gbCityCode: city.gbCityCode })
    }),
    share: useOneAtATime(() => enterpriseShare.shareMini({ ...params, sharefrom: 'register' })),
    openService: useOneAtATime(() => nav.navigateWithAction(customerService.action)),
    openAgreement: useOneAtATime(() => nav.navigateWithAction(agreement.action)),
    orderPrivately: useOneAtATime(() => nav.reLaunch(ORDERING_PAGES.MENU, { label: 'delivery' })),
    orderForCompany: useOneAtATime(() => goHome()),
    applyAgain() {
      requestId.current = getRandomNumberString(16)
      bindActions.setApplyStatus({ userCode, registration: {} })
    },
  } as const
}
