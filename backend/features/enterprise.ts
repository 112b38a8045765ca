/*
 * Sets up ordering through a company or a community, with an API, two JSON files, a painter for
 * goods and seeded members. The files are built for each origin, because the pictures they name
 * have absolute addresses. The seed looks members and companies up without creating them, so both
 * have to exist before it runs.
 */
import type { ChannelContent, PortalConfigDetail } from '@/qv/enterprise/api/wire'
import { enterpriseApi } from '../api/enterprise/home'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { posterOf } from '../pictures/campaigns'
import { drawMallGoods } from '../pictures/mallGoods'

const sharePicture = (origin: string, tone: string, title: string, sub: string) =>
  origin + posterOf('10205', 'w=520&h=416', { tone, title, sub })

const channel = (origin: string): ChannelContent => ({
  enterpriseShareTitle: '企业专送，公司请你吃比萨',
  enterpriseShareImage: sharePicture(origin, 'red', '企业专送', '工作餐也可以很好吃'),
  communityShareTitle: '社区专送，邻里一起点',
  communityShareImage: sharePicture(origin, 'orange', '社区专送', '热腾腾送到家门口'),
  notice: '午间订单较多，提前预约可准时送达',
})

function portal(origin: string): Record<string, PortalConfigDetail> {
  // Puts all rows into one ProductsList in the order given. The third value is only the picture's
  // name: 'cup' becomes /pictures/mallGoods/cup.svg under the origin.
  const products = (...rows: [title: string, activityId: string, picture: string][]): PortalConfigDetail => ({
    TabsContent: {
      items: [
        {
          componentName: 'ProductsList',
          items: rows.map(([title, activityId, picture]) => ({
            title,
            activityId,
            image: `${origin}/pictures/mallGoods/${picture}.svg`,
          })),
        },
      ],
    },
  })
  // VM2001 stands in both lists, so an activityId does not tell which list a product was opened
  // from.
  return {
    default: products(
      ['不锈钢保温杯', 'VM2001', 'cup'],
      ['办公室小毯', 'VM2002', 'blanket'],
      ['比萨抱枕', 'VM2003', 'cushion'],
      ['帆布午餐袋', 'VM2004', 'bag'],
    ),
    330100: products(['西湖龙井茶礼', 'VM3301', 'tea'], ['不锈钢保温杯', 'VM2001', 'cup']),
  }
}

/** One works where the company pays a part; another has two homes in the community, one of them between two stores. */
function seed({ companies, members, payments }: Chain) {
  // The assertion replaces a fallback to join, so this phone must belong to a seeded member
  // already.
  const employee = members.find('13800000003')!
  companies.join(employee, companies.find('ENT10001')!)
  payments.walletOf(employee).mealAllowance = 6000
  companies.join(members.find('13800000002')!, companies.find('ENT10002')!)

  const neighbour = members.find('13800000004')!
  // Name, phone and gender are taken from the member at seeding time; a later change to the member
  // does not alter this object.
  const home = {
    name: neighbour.name,
    phone: neighbour.phone,
    gender: neighbour.gender,
    gbCityCode: '310100',
  }
  companies.saveCommunityAddress(neighbour, {
    ...home,
    isDefault: 1,
    mainAddress: '陆家嘴滨江花园',
    supplementalAddress: '6号楼1101室',
    lat: 31.23954,
    lng: 121.50371,
  })
}

const enterprise: Feature = {
  apis: (chain) => [enterpriseApi(chain)],
  files: (origin) => ({
    'CRM/zdkad/enterprise/channel.json': channel(origin),
    'CRM/zdkad/enterprise/portal.json': portal(origin),
  }),
  painters: { mallGoods: drawMallGoods },
  seed,
}

export default enterprise
