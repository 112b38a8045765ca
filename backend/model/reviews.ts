import { day, hour } from '@/common/base-core/utilities/durations'
import type { ReviewRecord } from '@/common/storeEvaluationHistory/wire'
import type { Chain } from './chain'
import { standardMenu } from './products'
import { between, oneOf, seeded, someOf } from './random'
import type { Store } from './stores'

const guests = [
  '林小满',
  '王先生',
  '陈',
  'Mia',
  '周周爱吃',
  '阿哲',
  '李女士',
  '小鱼儿',
  '大壮',
  '安安妈妈',
  '',
]
const praise = [
  '比萨出炉很快，饼边脆脆的，孩子吃了三块。',
  '服务员很热情，主动帮我们拼桌，还送了小朋友贴纸。',
  '位置好找，环境干净，适合下班和同事聚一聚。',
  '提前点好，到店就拿走了，省了不少时间。',
  '甜品比想象中好吃，下次还来。',
]
const complaints = ['人有点多，等了十几分钟。', '停车不太方便。', '空调有点冷。']
const good = ['出餐快', '味道好', '环境干净', '服务热情', '分量足', '适合聚餐']
const short = ['一般', '还行', '嗯', '不错']

/** With all that a reviews page can meet, or without any review. */
const counts: Record<string, { usual: number; folded: number } | undefined> = {
  SHA001: { usual: 19, folded: 7 },
  HGH002: { usual: 9, folded: 7 },
  SHA004: { usual: 0, folded: 0 },
  HGH004: { usual: 0, folded: 3 },
}

/** What guests have said about a store, the newest first. The same whenever it is asked. */
export function reviewsOf(
  { now }: Chain,
  { code }: Store,
): { usual: ReviewRecord[]; folded: ReviewRecord[] } {
  const random = seeded(`reviews ${code}`)
  const size = counts[code] ?? { usual: Math.round(between(random, 2, 12)), folded: 0 }
  const review =
    (isFolded: boolean) =>
    (_: unknown, index: number): ReviewRecord => {
      const score = isFolded ? 3 : random() > 0.25 ? 5 : 4
      const time = now() - (index + 1) * day - Math.round(random() * 8) * hour
      const dishes = someOf(random, standardMenu.products, 2)
      return {
        // The oldest ones were written before reviews had ids.
        qrId: index < 15 ? `${code}-${isFolded ? 'F' : 'R'}${index + 1}` : undefined,
        answerTime: index < 15 ? time + hour : '2024-03-05 12:00:00',
        orderTime: index % 2 ? time : Math.floor(time / 1000),
        nickName: oneOf(random, guests),
        score,
        productScore: index % 3 ? score : undefined,
        text: isFolded ? oneOf(random, short) : oneOf(random, score === 5 ? praise : complaints),
        tags: isFolded ? [] : someOf(random, good, 2),
        productImgs: dishes.map(({ name }) => ({ productName: name })),
      }
    }
  return {
    usual: Array.from({ length: size.usual }, review(false)),
    folded: Array.from({ length: size.folded }, review(true)),
  }
}

/** The stars of all reviews that count; nothing without one. */
export function scoreOf(reviews: ReviewRecord[]): number | undefined {
  if (reviews.length === 0) return undefined
  const sum = reviews.reduce((total, { score }) => total + Number(score), 0)
  return Math.round((10 * sum) / reviews.length) / 10
}
