import { isMobile } from '@/common/base-core/utilities/isMobile'
import { toLatLng } from '@/platform/geo'
import type {
  CommunityStores,
  EnterpriseRecord,
  LbsStoreReply,
  MealSubsidy,
  TrialAddress,
} from '@/qv/enterprise/api/wire'
import type { Chain } from '../../model/chain'
import { cityAt } from '../../model/cities'
import { type Company, companyAddressRecord } from '../../model/companies'
import { Refusal } from '../../model/Refusal'
import { storesServing } from '../../model/storeRules'
import { nearestStoreRecord } from '../storeRecords'
import { enterpriseFamily } from './family'

const mostAddresses = 10

const refusals = {
  /** The one that the app counts as an answer. */
  noCompany: () => new Refusal(103, '您还没有绑定企业'),
  unknown: () => new Refusal(40401, '没有找到该企业，请核对后再试'),
  oldInvitation: () => new Refusal(40402, '邀请已失效，请联系同事重新邀请'),
  elsewhere: ({ name }: Company) => new Refusal(40901, `您已绑定${name}，请先解除绑定`),
  outOfRange: () => new Refusal(40301, '此地址不在配送范围之内'),
}

/** Who belongs to which company, what it gives, and who delivers there. */
export function enterpriseApi(chain: Chain) {
  const { companies } = chain

  function companyNamed(code: unknown): Company {
    const company = companies.find(code)
    if (!company) throw refusals.unknown()
    return company
  }

  function checked(params: Record<string, unknown>) {
    const text = (name: string) => String(params[name] ?? '').trim()
    const position = toLatLng(params.lat, params.lng)
    if (!position || !text('mainAddress')) throw new Refusal(40001, '请选择送餐地址')
    if (!text('name')) throw new Refusal(40001, '请填写联系人姓名')
    if (!isMobile(text('phone'))) throw new Refusal(40001, '请填写正确的手机号')
    const serving = storesServing(chain, position)
    if (serving.length === 0) throw refusals.outOfRange()
    const preferred = serving.find(({ code }) => code === params.storeCode)
    return {
      mainAddress: text('mainAddress'),
      supplementalAddress: text('supplementalAddress'),
      name: text('name'),
      phone: text('phone'),
      gender: Number(params.gender) || 0,
      storeCode: preferred?.code ?? '',
      storeName: preferred?.name ?? '',
      gbCityCode: cityAt(position)?.gbCode,
      lng: position.longitude,
      lat: position.latitude,
    }
  }

  return enterpriseFamily({
    '/user/auth': ({ member }): EnterpriseRecord => {
      const company = companies.companyOf(member)
      if (!company) throw refusals.noCompany()
      return companies.recordOf(company, member)
    },
    '/user/bind': ({ member, params }): EnterpriseRecord => {
      const company = companyNamed(params.enterpriseCode)
      const { addressId } = params
      if (company.isCommunity) throw refusals.unknown()
      if (addressId && !company.addresses.some(({ id }) => id === addressId)) throw refusals.oldInvitation()
      const before = companies.companyOf(member)
      if (before && before !== company) throw refusals.elsewhere(before)
      companies.join(member, company, addressId)
      return companies.recordOf(company, member)
    },
    '/user/unbind': ({ member }) => {
      companies.leave(member)
      return {}
    },
    '/user/mealSubsidyBalance': ({ member }): MealSubsidy => companies.subsidyOf(member),
    '/enterprise/modules': ({ member }) => ({ modules: companies.companyOf(member)?.modules ?? [] }),
    '/enterprise/infoByCode': ({ params, visitor }): EnterpriseRecord =>
      companies.recordOf(companyNamed(params.enterpriseCode), visitor),
    '/enterprise/byParentCode': ({ params, visitor }): EnterpriseRecord =>
      companies.recordOf(companyNamed(params.enterpriseCode), visitor),

    '/store/lbsStore': ({ member, params }): LbsStoreReply => {
      const address = companies.addressOf(member, params.addressId)
      if (!address) throw refusals.noCompany()
      const { zapStore: _, ...webNearestStore } = nearestStoreRecord(chain, address, {
        bookingTime: Number(params.bookingTime) || 0,
      })
      return { webNearestStore, addressCombine: companyAddressRecord(address, member) }
    },

    '/address/trialList': ({ member }): TrialAddress[] => companies.addressesInCommunity(member),
    '/address/saveTrial': ({ member, params }) => {
      const own = companies.addressesInCommunity(member)
      const before = own.find(({ addressId }) => addressId === params.addressId)
      if (!before && own.length >= mostAddresses)
        throw new Refusal(40302, `最多保存${mostAddresses}个地址，请先删除不用的地址`)
      const address = { isDefault: 0, ...before, ...checked(params) }
      const { addressId } = companies.saveCommunityAddress(member, address)
      return { addressId }
    },
    '/address/deleteTrial': ({ member, params }) => {
      companies.deleteCommunityAddress(member, params.addressId)
      return {}
    },
    '/address/saveDefault': ({ member, params }) => {
      companies.makeDefault(member, params.addressId)
      return {}
    },
    '/store/enterpriseStore': ({ params }): CommunityStores => {
      const to = toLatLng(params.mylat, params.mylng)
      if (!to) throw new Refusal(40001, '缺少地址的位置')
      const prefer = String(params.storeCode ?? '')
      const { zapStore: ruvStore, ...first } = nearestStoreRecord(chain, to, { prefer })
      // Whoever has chosen a restaurant for the address is not asked again.
      return prefer && first.storeCode === prefer ? first : { ...first, ruvStore }
    },
  })
}
