import { isMobile } from '@/common/base-core/utilities/isMobile'
import type { ApplyInfo } from '@/qv/enterprise/other/wire'

export interface ApplyFormState {
  applyInfo: ApplyInfo
  scale: string
  currentCityName: string
  gbCityCode: string
  /** The service agreement is accepted. */
  agree: boolean
}

export const scales = ['50人以下', '50-200人', '200-500人', '500-1000人', '1000人以上']

export const emptyForm = (phone = ''): ApplyFormState => ({
  applyInfo: {
    enterpriseName: '',
    enterpriseAbbr: '',
    enterpriseAddress: '',
    pickUpAddress: '',
    applicant: '',
    applicantMobile: phone,
    email: '',
  },
  scale: '',
  currentCityName: '',
  gbCityCode: '',
  agree: false,
})

const validateEmail = (email: string) => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(email)

/** The first thing that is missing or wrong. */
export function validate({ applyInfo, scale, currentCityName, agree }: ApplyFormState) {
  const checks: [isFine: unknown, msg: string][] = [
    [applyInfo.enterpriseName.trim(), '请填写企业名称'],
    [applyInfo.enterpriseAbbr.trim(), '请填写企业简称'],
    [scale, '请选择企业规模'],
    [currentCityName, '请选择城市'],
    [applyInfo.enterpriseAddress.trim(), '请填写企业地址'],
    [applyInfo.pickUpAddress.trim(), '请填写取餐点'],
    [applyInfo.applicant.trim(), '请填写申请人姓名'],
    [isMobile(applyInfo.applicantMobile.trim()), '请填写正确的手机号'],
    [validateEmail(applyInfo.email.trim()), '请填写正确的申请人邮箱'],
    [agree, '请勾选同意《企业专送用户服务协议》'],
  ]
  const msg = checks.find(([isFine]) => !isFine)?.[1] ?? ''
  return { valid: !msg, msg }
}

/** Every field holds something, right or wrong. */
export const isFull = ({ applyInfo, scale, currentCityName, agree }: ApplyFormState) =>
  Boolean(scale && currentCityName && agree) && Object.values(applyInfo).every((text) => text.trim())
