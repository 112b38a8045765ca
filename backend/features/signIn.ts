import { day } from '@/common/base-core/utilities/durations'
import type { SignCentreConfig, SignPicture } from '@/qv/signInCenter/loadSignCentreConfig'
import { dishLink } from '../api/dishLink'
import { signInApi } from '../api/member/signIn'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { signLotteryOf } from '../model/signIns'

const picture = (id: string, title: string, sub: string, width = 686, height = 240) =>
  `/pictures/banner/${id}.svg?${new URLSearchParams({ w: String(width), h: String(height), title, sub })}`

const banner = (id: string, title: string, sub: string): SignPicture => ({
  pic: picture(id, title, sub),
  title,
  link: { url: dishLink(id) },
})

const looks: SignCentreConfig = {
  daysPicture: {
    pic: picture('10301', '签满7天抽大奖', '断了要从头来', 638, 154),
    title: '签满7天抽大奖',
  },
  swiper: [banner('10101', '当季新品', '签到后尝一口'), banner('10205', '双人欢享餐', '用上刚领的券')],
  notStartedPicture: picture('11302', '餐厅还没有营业', '开门后到店签到，领专属礼', 686, 540),
  aiBanner: banner('11302', '签完到，来杯拿铁', '现磨现做'),
}

/** One member is at the last of the seven days, one at a coupon, and one has left a day out. */
function seed(chain: Chain) {
  chain.lotteries.add(signLotteryOf(chain))
  const signed = (phone: string, count: number, lastDaysAgo: number) => {
    chain.members.find(phone)!.signIns = Array.from({ length: count }, (_, index) => ({
      at: chain.now() - (lastDaysAgo + count - 1 - index) * day,
      number: index + 1,
    }))
  }
  signed('13800000001', 6, 1)
  signed('13800000002', 2, 1)
  signed('13800000003', 4, 2)
}

const signIn: Feature = {
  apis: (chain) => [signInApi(chain)],
  files: () => ({
    'qvapp/jsonConfig/signCentre.json': looks,
    'qvapp/signCentre/drawn.json': {
      pic: picture('10301', '恭喜中奖', '看看抽到了什么', 600, 600),
      title: '恭喜中奖',
    },
  }),
  seed,
}

export default signIn
