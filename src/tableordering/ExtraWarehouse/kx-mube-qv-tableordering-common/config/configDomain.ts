import { TABLE_PREFIX } from '@table/wire/calls'
import { register } from '@/common/base-core/moduleRegistry'
import { hostAddress } from '@/common/network/deployment'

/** Where one environment's services are. */
export interface HostEntry {
  /** Every call's address begins with it. */
  base: string
  query: string
  image: string
  bannerImg: string
  domain: string
  /** The order host of the acceptance tests. */
  host: string
}

const withoutSlash = (address: string) => address.replace(/\/$/, '')
const testHost = withoutSlash(hostAddress('table', { test: true }))

function entry(domain: string, image = hostAddress('pic')): HostEntry {
  return {
    base: domain + TABLE_PREFIX,
    query: '',
    image,
    bannerImg: hostAddress('pic'),
    domain,
    host: testHost,
  }
}

/** By the environment's name; any other is served by `default`. */
const hosts: Record<string, HostEntry> = {
  default: entry(withoutSlash(hostAddress('table'))),
  pilot: entry(withoutSlash(hostAddress('table-pilot'))),
  qa: entry(withoutSlash(hostAddress('table-qa', { test: true })), hostAddress('pic', { test: true })),
  uat: entry(testHost),
  dev: entry(testHost),
}

/** Services and web pages of ordering at a table. */
export const ConfigDomain = {
  rn: hosts,
  weapp: hosts,
  alipay: hosts,
  h5: hosts,
  ssoLoginUrl: `${hostAddress('sso', { test: true })}service/app/usercenter/login.do?utm_source=QV_TableOrdering`,
  /** The survey's id is appended, as the order's number is in the next one. */
  surveyUrl: `${hostAddress('survey')}survey/index.html?channel=aplet&uuid=`,
  invoiceUrl: `${hostAddress('invoice')}inv.web/inv/order/orderDetailInfo.do?orderSerNum=`,
  helpCenterUrl: `${hostAddress('res')}CRM/qvad/configuration/helpCenter_QV.html`,
  businessUrl: `${hostAddress('enterprise')}oru-portal/canteens.html#/canteens/mobile?brand=QVHS&userInfo=123`,
  activityDetailUrlQA: `${hostAddress('res', { test: true })}CRM/qvad/configuration/bogoActivityRule.html`,
  activityDetailUrlProd: `${hostAddress('res')}CRM/qvad/configuration/bogoActivityRule.html`,
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigDomain', {
  default: ConfigDomain,
  domain: withoutSlash(hostAddress('table')),
})
