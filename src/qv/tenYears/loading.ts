import { baseAuth } from '@/common/auth/baseAuth'
import { store } from '@/common/base-core/store/store'
import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import { hostAddress } from '@/common/network/deployment'
import { FetchJSONData } from '@/common/network/versioned-json/FetchJSONData'
import { vipDataService } from '@/qv/mineVip/vipDataService'
import { signOut } from '@/qv/myHome/checkLogin'
import { getUserInfoApiFactory } from '@/qv/ordering/core/factories/getUserInfoApiFactory'
import { dispatchCouponLogic } from './couponLogic'
import { assemblePages } from './pageData/assemble'
import { actions, getModuleState } from './state'
import type { CouponCheck, CouponSending, MpsData, TenYearsConfig } from './wire'

const quiet = { domainCode: 'appcommon', showBusy: false, showError: false }

/** Figures may come as texts; nothing else in the record is made of digits alone. */
const withFigures = (record: MpsData): MpsData =>
  Object.fromEntries(
    Object.entries(record).map(([name, value]) => [
      name,
      /^\d+(\.\d+)?$/.test(String(value)) ? Number(value) : value,
    ]),
  )

class TenYearsApi extends BrandClient {
  statistics = async (token: string) => {
    const { data } = await this.post<BrandReply<MpsData | null>>('/member/tenYears', { token }, quiet)
    return data && withFigures(data)
  }

  coupons = (token: string) => ({
    checkCouponAvailable: (activity: { activityId: string }) =>
      this.post<CouponCheck>('/member/tenYears/checkCoupon', { token, ...activity }, quiet),
    sendCoupon: (activity: { activityId: string }) =>
      this.post<CouponSending>('/member/tenYears/sendCoupon', { token, ...activity }, quiet),
  })
}

const api = new TenYearsApi()
const path = 'qvapp/jsonConfig/cmsSetting_qvTenYears.json'
const config = new FetchJSONData(
  `${hostAddress('res', { test: true })}uatFile/${path}`,
  hostAddress('res') + path,
  'tenYearsJson',
)

export async function loadCmsData() {
  const cmsData = await config.getData<TenYearsConfig>()
  store.dispatch(actions.setCmsData(cmsData))
}

export async function dispatchGetUserNameAndImg(token: string) {
  const { name: nickName, avatar: headImg } = await getUserInfoApiFactory()({ token })
  store.dispatch(actions.setUserNameAndImg({ nickName, headImg }))
}

export async function dispatchGetUserLevel(token: string) {
  const record = await vipDataService.find({ key: 'getLevel', params: { token } })
  const level = Number(record?.userLevel)
  store.dispatch(actions.setUserLevel({ level: level >= 1 && level <= 4 ? level : 1 }))
}

export async function dispatchGetMPSData(token: string) {
  store.dispatch(actions.setMPSData(await api.statistics(token)))
}

/** Takes over who is signed in, after a login where nobody was. */
export async function dispatchUserLogin() {
  const user = (await baseAuth.getUser()) ?? (await baseAuth.login())
  store.dispatch(actions.setUserInfo(user))
}

/** For somebody else's report. */
export async function dispatchUserLogout() {
  await signOut()
  store.dispatch(actions.clearUser())
}

/** Everything that the report tells the member, and the coupon that comes with it. */
export async function loadReport(token: string): Promise<true> {
  const { user, coupon } = getModuleState()
  store.dispatch(actions.reset())
  await dispatchUserLogin()
  // The page with the coupon stays for whom it was sent to, and nobody else sees it.
  const isSame = user.info?.su?.userCode === getModuleState().user.info?.su?.userCode
  if (isSame) store.dispatch(actions.setCouponClaimed(coupon.claimed))
  await Promise.all([
    loadCmsData(),
    dispatchGetMPSData(token),
    dispatchGetUserLevel(token),
    // The name that the login knows serves as well.
    dispatchGetUserNameAndImg(token).catch((error) => console.warn('The name is missing.', error)),
  ])
  // Without its pictures there is no report, and no coupon yet that nobody would see.
  if (!getModuleState().cmsData?.pic2) throw new Error('The pictures of the ten years are missing.')
  await dispatchCouponLogic(api.coupons(token))
  assemblePages()
  return true
}
