/*
 * Picks the one title that a member's year earns, with its words and pictures. chooseBillTitle
 * first sorts out who gets the plain title; wordsFor then tries level, ratio, visits, weekday
 * visits and spending in that order and stops at the first that holds. The type it answers with is
 * also part of the picture keys, so the numbers and the configuration must agree.
 */
import type { BillConfig, BillData } from './wire'

export interface BillTitle {
  type: 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8
  bg?: string
  /** The poster's picture. */
  shortUrl?: string
  text1?: string
  text2?: string
  text3?: string
  text4?: string
  text5?: string
}

type Words = Pick<BillTitle, 'type' | 'text1' | 'text2' | 'text3' | 'text4' | 'text5'>

/** A text counts when it is a number; anything else is below every limit. */
function ratioOf(value: unknown): number {
  // '0.8' becomes 0.8, while 'many' becomes NaN and ends as 0, as does a blank text.
  const ratio = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof ratio === 'number' && Number.isFinite(ratio) ? ratio : 0
}

/** Two decimals at most, never rounded up. */
const percentOf = (ratio: number) => `${Math.floor(ratio * 10_000 + 1e-6) / 100}%`

function wordsFor(bill: BillData, levelCode: string): Words {
  const { visits, visitTitle, weekdayVisits, spending, beatPrefix = '' } = bill
  if (levelCode === 'lv3')
    return { type: 1, text1: '祝贺你今年晋升', text2: '值得最热烈的欢呼喝彩！为你加冕', text3: '白金会员' }
  if (levelCode === 'lv4')
    return { type: 2, text1: '恭喜你今年登顶', text2: '你是我们不可或缺的伙伴！为你加冕', text3: '黑金会员' }
  const ratio = ratioOf(bill.beatRatio)
  if (ratio >= 0.8)
    return {
      type: ratio >= 0.9 ? 4 : 3,
      text1: '你今年超越了',
      text2: '以绝对的多金实力，成就',
      text3: beatPrefix + percentOf(ratio),
      text4: '的会员',
    }
  if (visits > 0)
    return {
      type: 5,
      text1: '2025年你',
      text2: '你是当之无愧的',
      text3: `${visits}次`,
      text4: '光临',
      text5: visitTitle,
    }
  if (weekdayVisits > 0)
    return {
      type: 6,
      text1: '你在工作日来Torvanel吃了',
      text2: '你就是我们要找的',
      text3: `${weekdayVisits}次`,
    }
  // Spending is in hundredths of a yuan, so 10,001 earns this title and 10,000 does not.
  if (spending > 100_00)
    return { type: 7, text1: '今年消费', text2: '这份实力，值得一个闪亮头衔', text3: '已达100元' }
  return { type: 8 }
}

/** The title that a member has earned with the year, and its pictures. */
export function chooseBillTitle(
  bill: BillData | null | undefined,
  levelCode: string,
  pictures: BillConfig,
): BillTitle {
  const { plainMark, posterLength = 0 } = bill ?? {}
  // This comes before the level, so plainMark or a missing poster length overrules even lv4.
  if (!bill || plainMark === 1 || !posterLength) return { type: 0, bg: pictures.bg, shortUrl: pictures.bg }
  const words = wordsFor(bill, levelCode)
  // wordsFor never answers 0. Type 4 with a posterLength of 2 reads bg4 and bgLong_4.
  const kind = words.type as Exclude<BillTitle['type'], 0>
  return {
    ...words,
    bg: pictures[`bg${kind}`],
    shortUrl: posterLength > 1 ? pictures[`bgLong_${kind}`] : pictures[`bgShort_${kind}`],
  }
}
