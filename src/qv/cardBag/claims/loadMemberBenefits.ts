import { setWallet, wallet } from '@/qv/cardBag/state'
import { walletApi } from '@/qv/cardBag/WalletApi'

/**
 * What the member's level has to offer, with the level. What could not be read stays as it was; without the
 * offers the answer is false. A guest has nothing to claim, and neither has whoever looks at the coupons of a link.
 */
export async function loadMemberBenefits(): Promise<boolean> {
  const { token, su } = wallet().user ?? {}
  if (!token || !su) return true
  const [level, benefits] = await Promise.all([
    walletApi.getUserLevel(token).catch((error) => void console.warn('getUserLevel', error)),
    walletApi.queryBenefit(token).catch((error) => void console.warn('queryBenefit', error)),
  ])
  // Somebody else may have signed in meanwhile.
  if (wallet().user?.token !== token) return true
  setWallet({
    areBenefitsKnown: true,
    ...(level && { userLevel: level.userLevel }),
    ...(benefits?.exposedBenefits?.length && { benefitList: benefits.exposedBenefits }),
  })
  return Boolean(benefits)
}
