import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'

export const goToCardbag = () =>
  nav.navigateWithAction({ url: 'qvapplinkurl://self/QV_Mube_1/@/qv/cardBag/home' })

/** The mall's page with the gift cards and the balance. */
export const goBalance = () =>
  nav.navigateWithAction({ url: 'qvapplinkurl://t1/QV_Mube_SocicalMall/@/qv/socialMall/newGiftCard/home' })

/** Goes on only with a member; a guest is asked to sign in first. */
export async function openAsMember(open: () => unknown) {
  const user = await baseAuth.getUser()
  if (user?.token || (await baseAuth.login())) await open()
}
