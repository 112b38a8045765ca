import { day } from '@/common/base-core/utilities/durations'
import type { SignCentreConfig, SignPicture } from '@/qv/signInCenter/loadSignCentreConfig'
import { dishLink } from '../api/dishLink'
import { signInApi } from '../api/member/signIn'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { dishNamed } from '../model/products'
import { signLotteryOf } from '../model/signIns'

const picture = (dish: string, title: string, sub: string, width = 686, height = 240) =>
  `/pictures/banner/${dishNamed(dish)}.svg?${new URLSearchParams({ w: String(width), h: String(height), title, sub })}`

const banner = (dish: string, title: string, sub: string): SignPicture => ({
  pic: picture(dish, title, sub),
  title,
  link: { url: dishLink(dishNamed(dish)) },
})

const looks: SignCentreConfig = {
  daysPicture: {
    pic: picture('随心双拼比萨', '签满7天抽大奖', '断了要从头来', 638, 154),
    title: '签满7天抽大奖',
  },
  swiper: [
    banner('黑松露野菌比萨', '当季新品', '签到后尝一口'),
    banner('双人欢享餐', '双人欢享餐', '用上刚领的券'),
  ],
  notStartedPicture: picture('拿铁', '餐厅还没有营业', '开门后到店签到，领专属礼', 686, 540),
  aiBanner: banner('拿铁', '签完到，来杯拿铁', '现磨现做'),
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
      pic: picture('随心双拼比萨', '恭喜中奖', '看看抽到了什么', 600, 600),
      title: '恭喜中奖',
    },
  }),
  seed,
}

export default signIn
