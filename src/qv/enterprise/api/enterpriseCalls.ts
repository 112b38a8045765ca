import { enterpriseApi } from './EnterpriseApi'
import type {
  BindRequest,
  ChannelContent,
  CommunityStores,
  EnterpriseRecord,
  LbsStoreQuery,
  LbsStoreReply,
  MealSubsidy,
  PortalConfigDetail,
  TrialAddress,
  TrialAddressForm,
} from './wire'

type Params = Record<string, unknown>

const ask = <Data>(url: string, params: object) => enterpriseApi.exec<Data>({ url, params })

/** For what a page loads while it has a waiting view of its own. */
const askQuietly = <Data>(url: string, params: object = {}) =>
  enterpriseApi.exec<Data>({ url, params }, undefined, false)

/** For what a page has a view or words of its own for, also when it fails. */
const askSilently = <Data>(url: string, params: object = {}, extra?: unknown) =>
  enterpriseApi.exec<Data>({ url, params }, extra, false, true)

/** Whoever sends a change tells how it has ended: its answer may be lost. */
const change = <Data>(url: string, params: object) =>
  enterpriseApi.exec<Data>({ url, params }, undefined, undefined, true)

export const bindEnterprise = (params: BindRequest) => change<EnterpriseRecord>('/user/bind', params)
export const unbindEnterprise = (params: Params) => change('/user/unbind', params)
export const authUserForEnterprise = (params: Params, extra?: unknown) =>
  askSilently<EnterpriseRecord>('/user/auth', params, extra)
export const getEnabledModules = (params: Params) =>
  askQuietly<{ modules?: string[] }>('/enterprise/modules', params)
export const getEnterpriseInfoByCodeApi = (params: { enterpriseCode: string }) =>
  askSilently<EnterpriseRecord>('/enterprise/infoByCode', params)
export const getEnterpriseByParentCode = (params: Params) =>
  ask<EnterpriseRecord>('/enterprise/byParentCode', params)
export const getMealSubsidyBalance = (params: Params) =>
  askQuietly<MealSubsidy>('/user/mealSubsidyBalance', params)
/** With `isAwaited` nothing can be ordered until the answer is there. */
export const getLbsStoreApi = (params: LbsStoreQuery, isAwaited = false) =>
  (isAwaited ? ask : askQuietly)<LbsStoreReply>('/store/lbsStore', params)

export const getTrialAddressList = () => askSilently<TrialAddress[]>('/address/trialList')
export const saveDefaultAddress = (params: { addressId?: string }) => change('/address/saveDefault', params)
export const saveTrialAddressApi = (params: TrialAddressForm) =>
  change<{ addressId: string }>('/address/saveTrial', params)
export const deleteTrialAddressApi = (params: { addressId: string }) => change('/address/deleteTrial', params)
export const getEnterpriseStoreApi = (params: { mylng: unknown; mylat: unknown; storeCode?: string }) =>
  ask<CommunityStores>('/store/enterpriseStore', params)

const folder = 'CRM/zdkad/enterprise'

/** What the channel is shared with, and what its notice bar says. */
export const getChannelContent = () =>
  enterpriseApi.jsonExec<ChannelContent>({ url: `${folder}/channel.json` })

/** The home page's parts in a city; every city that has none of its own shares one. */
export async function getPortalConfigDetail(gbCityCode?: string): Promise<PortalConfigDetail> {
  const cities = await enterpriseApi.jsonExec<Record<string, PortalConfigDetail>>({
    url: `${folder}/portal.json`,
  })
  return cities[gbCityCode ?? ''] ?? cities.default ?? {}
}
