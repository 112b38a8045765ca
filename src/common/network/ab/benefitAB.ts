import { getAbTest } from './getAbTest'

let benefit = { enabled: true, version: '' }

/** Whether the membership's benefits are shown: to everybody but the control group. */
export const getBenefitABFlag = () => benefit.enabled
export const getBenefitABVersion = () => benefit.version

export async function refreshBenefitABFlag(): Promise<boolean> {
  const { version } = await getAbTest({ compoentName: 'benefitAB', functionName: 'benefitABFunc' })
  benefit = { enabled: Number(version) !== 1, version: version || '' }
  return benefit.enabled
}

export const isBenefitABControlGroup = (flag: unknown): boolean => flag === false
