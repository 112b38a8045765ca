import type { BannerFile, JumpFile, NavJson, SwitchRecord } from '@/qv/cardBag/configWire'
import { carryoutLink, deliveryLink, scanLink } from '@/qv/cardBag/use/links'
import type { Files } from '../../feature'
import { dishNamed } from '../../model/products'
import { dishLink } from '../dishLink'

const uses: JumpFile = {
  data: {
    deliveryNew: [{ action: deliveryLink, title: '外送' }],
    carryoutNew: [{ action: carryoutLink, title: '外带' }],
    scanCodeNew: [{ action: scanLink, title: '堂食扫码' }],
  },
}

const newDish = dishNamed('黑松露野菌比萨')

const banner: BannerFile = {
  couponBanner: {
    banner: `/pictures/banner/${newDish}.svg?${new URLSearchParams({ w: '702', h: '160', title: '当季新品', sub: '用券更划算' })}`,
    link: { url: dishLink(newDish) },
  },
}

/** What the editors say of the wallet. */
export const walletFiles = (): Files =>
  Object.fromEntries(
    Object.entries({
      index: {
        mainBrandJumpConfig: { version: 1, scopeGb: {} },
        service: { version: 1, scopeGb: {} },
      },
      mainBrandJumpConfig_0_1: uses,
      service_0_1: uses,
      banner,
      nav: { mall: 'gh_qv_mall' } satisfies NavJson,
      switches: [
        { key: 'couponCenterShow', value: 'true' },
        { key: 'showRedeem', value: 'true' },
      ] satisfies SwitchRecord[],
      vip: {},
    }).map(([name, content]) => [`CRM/qvad/wallet/${name}.json`, content]),
  )
