import { env } from '@/common/base-core/env'
import { hostOf } from '@/qv/newOrderList/service/hosts'

/** The maker's third brand sells in stores of its own, and invoices with the sibling brand's pages. */
export const furtherBrand = { code: 'ysg', storePrefix: 'YS' }

const sibling = { domainHeader: 'zdkapplinkurl', domainName: 'ZDK_Mube_Receipt' }

const brandRows: Record<string, typeof sibling | undefined> = {
  qv: { domainHeader: 'qvapplinkurl', domainName: 'QV_Mube_Receipt' },
  zdk: sibling,
  [furtherBrand.code]: sibling,
}

/** The scheme of the running brand's links, and its bundle with the invoice pages. */
export const getDomainHeader = () => brandRows[env.configs.businessName]

const robotQueries: Record<string, string | undefined> = {
  qv: 'sysNum=qv&sourceId=1',
  zdk: 'sysNum=zdk&receiveId=&sourceId=1',
}

/** The page on which the running brand's customer service answers. */
export function receiptServiceOnline(): string | undefined {
  const query = robotQueries[env.configs.businessName]
  return query && `${hostOf('service')}robot/wxChat_KX.html?${query}`
}
