/*
 * Turns the praise of a member into lines of spans, each a text with the name of its look. Sizes
 * and colours are left to whoever draws the lines, so the wording is kept in one place. The type
 * of the content selects the lines, which leave out the title itself; the types that show a rank
 * build that line with `ofMembers`.
 */
import type { MainContent } from '@/qv/tenYears/pageData/achievementContent'

/** A piece of a line. All but the plain ones take the colour of the title. */
export interface Span {
  text: string
  /**
   * The poster keeps a size for each look, so a new one needs an entry there. Only a 'figure' can
   * get a stroke of the brush.
   */
  look: 'plain' | 'tinted' | 'highlight' | 'italic' | 'figure'
}

/**
 * A line may be empty: it draws nothing but still takes up its height.
 */
export type Line = Span[]

const plain = (text: string): Span => ({ text, look: 'plain' })
const tinted = (text: string): Span => ({ text, look: 'tinted' })
const italic = (text: string): Span => ({ text, look: 'italic' })
const figure = (value: number, unit: string): Span => ({ text: `${value}${unit}`, look: 'figure' })

/** A store's name in at most two lines. */
export function linesOfStoreName(name: string): string[] {
  // Spreading splits by code points, so a rare Chinese letter or a simple emoji that takes two
  // units counts as one and is not cut in half.
  const letters = [...name]
  const first = letters.slice(0, 10).join('')
  if (letters.length <= 10) return [first]
  // With 20 letters the second line holds the last ten. With 21 it holds nine, the 11th to the
  // 19th, and the dots.
  return [first, letters.length <= 20 ? letters.slice(10).join('') : `${letters.slice(10, 19).join('')}...`]
}

const ofMembers = (rank: number): Line => [figure(rank, '%'), plain('Torvanel会员')]

/** What the member is praised for, up to the title; the page and the poster draw the same lines. */
export function achievementLines(content?: MainContent | null): Line[] {
  switch (content?.type) {
    case 'city_rank':
      return [
        [plain('你的总消费金额')],
        [plain('击败了'), tinted(content.city)],
        ofMembers(content.rank),
        [plain(content.closing)],
      ]
    case 'store_visit':
      // With a long name and a rank this comes to seven lines, for which the poster starts this
      // praise higher.
      return [
        ...linesOfStoreName(content.storeName).map((text): Line => [{ text, look: 'highlight' }]),
        [plain('是你最常去的门店')],
        [plain('累计前往'), figure(content.visitCount, '次')],
        ...(content.showRank ? [[plain('击败了本店')], ofMembers(content.rank)] : []),
        [plain('为你颁发')],
      ]
    case 'multi_city':
      return [
        [plain('你打卡Torvanel的足迹遍布')],
        [figure(content.cityCount, '座'), plain('城市')],
        [tinted(content.cities.map(({ city }) => city).join('、'))],
        [plain('真不愧是')],
      ]
    case 'top_year':
      return [
        [italic(`${content.year}年`)],
        [plain('是你消费次数最多的一年')],
        [plain('累计高达'), figure(content.count, '次')],
        ...(content.showRank ? [[plain('击败了全国')], ofMembers(content.rank)] : []),
        [plain('堪称')],
      ]
    case 'festival':
      // Each festival adds two lines, so two of them make six with the closing ones, and the title
      // moves down accordingly.
      return [
        ...content.festivals.flatMap(({ festival, count }): Line[] => [
          [plain('你在'), italic(festival)],
          [plain('选择了Torvanel'), figure(count, '次')],
        ]),
        [plain('仪式感拉满')],
        [plain('你可真是')],
      ]
    case 'weekday':
      return [
        [plain('你在工作日来Torvanel吃了')],
        [figure(content.count, '次')],
        [plain('爱吃Torvanel的人')],
        [plain('事业运不会太差')],
        [plain('不愧是你')],
      ]
    case 'ip_products':
      return [
        [plain('你购买了')],
        [figure(content.count, '次')],
        [plain('联名产品')],
        [plain('还有你没见过的周边吗？')],
        [plain('真不愧是')],
      ]
    case 'coupons':
      return [
        [plain('共计使用优惠券')],
        [figure(content.usedCount, '张')],
        ...(content.showRank ? [[plain('你击败了'), tinted(content.city)], ofMembers(content.rank)] : []),
        [plain('真不愧是')],
      ]
    case 'category':
      return [
        [figure(content.rate, '%'), plain('的订单')],
        [plain(`你都点了最爱的${content.category}`)],
        [plain('想必你就是传闻中的')],
      ]
    case 'default':
      // The two empty lines keep room for the title, which stands inside this text and not after
      // it. The poster counts on them being the third and the fourth.
      return [[plain('许久未见')], [plain('你真的是可爱的')], [], [], [plain('期待与你再重逢')]]
    default:
      // Missing content ends here as well, so callers get an empty list and need no check of their
      // own.
      return []
  }
}
