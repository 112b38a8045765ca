import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { traits } from '@/common/base-core/traits'
import type { CheckResult, CodeMap } from './types'

function accountText() {
  return traits.accountRiskTextPerBrand && env.configs.businessName === 'zdk'
    ? '您的账号存在异常，暂不可使用。'
    : '抱歉，您的账号可能存在异常，请稍后再试。'
}

const texts: [key: `${number}`, text: () => string][] = [
  ['99', () => '抱歉，您的操作与活动规则不符。'],
  ['100', accountText],
  ['101', accountText],
]

/** Tells the customer of a refusal that no check can lift; nothing for the codes that ask for a check. */
export function riskToast(code: string | number, codeMap: CodeMap): CheckResult | undefined {
  const refusal = texts.find(([key]) => String(codeMap[key]) === String(code))
  if (!refusal) return
  const [key, text] = refusal
  layoutService.toast({ position: 'middle', message: env.configs.geetest?.[key] || text() })
  return { errorMsg: '账号异常' }
}
