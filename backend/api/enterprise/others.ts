import { isMobile } from '@/common/base-core/utilities/isMobile'
import { toLatLng } from '@/platform/geo'
import {
  ALREADY_SERVED,
  type EnterpriseMatches,
  type Registration,
  type Restaurant,
} from '@/qv/enterprise/other/wire'
import type { Chain } from '../../model/chain'
import type { Application } from '../../model/companies'
import { Refusal } from '../../model/Refusal'
import { storesServing } from '../../model/storeRules'
import { enterpriseFamily } from './family'

const needed = [
  'enterpriseName',
  'enterpriseAbbr',
  'scale',
  'gbCityCode',
  'enterpriseAddress',
  'pickUpAddress',
  'applicant',
  'email',
]

const registrationOf = ({ status, form, reason }: Application): Registration => ({
  registerStatus: status,
  enterpriseName: String(form.enterpriseName),
  reason,
})

/** What the pages around the company's home ask: companies by name, a company's own application, who delivers where. */
export function enterpriseOthersApi({ companies, stores, now }: Chain) {
  return enterpriseFamily({
    '/search': ({ params, visitor }): EnterpriseMatches => {
      const city = params.gbCityCode ? String(params.gbCityCode) : undefined
      const found = companies.search(String(params.keywords ?? ''), city)
      return { enterprises: found.map((company) => companies.recordOf(company, visitor)) }
    },

    '/register/status': ({ member }): Registration => {
      const application = companies.applications.get(member)
      return application ? registrationOf(application) : {}
    },
    '/register/submit': ({ member, params }): Registration => {
      const text = (name: string) => String(params[name] ?? '').trim()
      const before = companies.applications.get(member)
      const isSentAgain = before && before.form.requestId === params.requestId
      if (before && (isSentAgain || before.status !== 'fail')) return registrationOf(before)
      if (!needed.every(text) || !isMobile(text('applicantMobile')) || params.agree !== true)
        throw new Refusal(40001, '请把申请信息填写完整')
      const served = companies.all.find(({ name }) => name === text('enterpriseName'))
      if (served)
        throw new Refusal(ALREADY_SERVED, '该企业已开通企业专送', companies.recordOf(served, member))
      const application: Application = { status: 'submitted', at: now(), form: params }
      companies.applications.set(member, application)
      return registrationOf(application)
    },

    '/store/serving': ({ params }): Restaurant[] => {
      const place = toLatLng(params.mylat, params.mylng)
      if (!place) throw new Refusal(40001, '缺少地址的位置')
      return storesServing({ stores }, place).map(({ code, name }) => ({ storeCode: code, storeName: name }))
    },
  })
}
