import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { getUnionIdCached } from '@/common/network/unionId'
import { launch } from '@/platform/host/launch'

const riskCodes = ['5910060', '5910061', '5910080', '5910100']
const loginCodes = ['521904', '521905']

/** What the member reads of a check; the request layer has told of any other failure. */
export function tellCheck(error: string | number | undefined, isVerified: boolean) {
  const code = String(error)
  if (code === '0') layoutService.toast(isVerified ? '认证成功' : '认证失败')
  else if (env.configs.businessName === 'zdk' && code === '5910100')
    layoutService.toast('您的账号存在异常，暂不可使用。')
  else if (riskCodes.includes(code)) layoutService.toast('抱歉,您的账号可能存在异常,请稍后再试。')
  else if (loginCodes.includes(code)) layoutService.toast('当前登录已失效')
}

export type CompletionLogger = (
  verified: boolean,
  userCode: string | undefined,
  openid: string | undefined,
  channel: number | undefined,
) => void

/** Says of whom and from where a check has ended. */
export async function complete(onComplete: CompletionLogger | undefined, verified: boolean) {
  const [user, ids] = await Promise.all([baseAuth.getUser(), getUnionIdCached()])
  onComplete?.(verified, user?.su?.userCode, ids?.openId, launch.miniProgram?.scene)
}
