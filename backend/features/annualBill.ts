/*
 * Serves the yearly bill of a member and the picture settings its page needs. The bill comes from
 * a fixed table by the signed-in member's number, joined with name, portrait and level from the
 * profile; a member without an entry gets null for the bill but still the other two. The settings
 * are a separate file whose picture addresses lead to this feature's own painter.
 */
import { timeOf } from '@/common/base-core/utilities/clock'
import type { AnnualBill, BillConfig, BillData } from '@/qv/annualBill/wire'
import type { Call } from '../api/family'
import type { Feature } from '../feature'
import { pictureOf } from '../model/products'
import { profileOf } from '../model/profile'
import { drawBillPicture } from '../pictures/bills'

const served = (...dishes: [name: string, count: number][]) =>
  dishes.map(([name, count]) => ({ name, count, image: pictureOf(name) }))

/**
 * Also the base for the other bills, which replace only what differs; the first visit and
 * favourite store carry over. In each bill vGold is a hundredth of spending, rounded down: 386,250
 * gives 3862, and 90,600 gives 906.
 */
const year: BillData = {
  posterLength: 2,
  beatRatio: 0.829,
  visits: 46,
  visitTitle: '餐桌常客',
  weekdayVisits: 31,
  spending: 386_250,
  saved: 52_400,
  vGold: 3862,
  firstVisit: timeOf('2025-01-03 12:20'),
  favouriteStore: '徐家汇店',
  dishes: served(['夏威夷风光比萨', 17], ['蒜香橄榄油虾仁意面', 9], ['提拉米苏', 6]),
}

/** By the member's number: whoever takes over a phone reads nothing of its former owner. Who is not here was not there that year. */
const bills: Record<string, BillData | undefined> = {
  QV100001: year,
  QV100002: {
    ...year,
    beatRatio: 0.3,
    visits: 12,
    weekdayVisits: 4,
    spending: 90_600,
    saved: 8_800,
    vGold: 906,
  },
  QV100003: {
    ...year,
    posterLength: 1,
    beatRatio: 0.6,
    visits: 28,
    weekdayVisits: 19,
    spending: 214_800,
    saved: 19_600,
    vGold: 2148,
    dishes: served(['香辣鸡翅', 21], ['四重芝士比萨', 8], ['可乐', 8]),
  },
}

const kinds = [1, 2, 3, 4, 5, 6, 7, 8] as const

function config(origin: string): BillConfig {
  const picture = (id: string) => `${origin}/pictures/bill/${id}.svg`
  // Three entries for each of the eight kinds, 24 in all. The keys are not uniform: bg1 has no
  // underscore, bgLong_1 and bgShort_1 do.
  const perKind = kinds.flatMap((kind) => [
    [`bg${kind}`, picture(`ground-${kind}`)],
    [`bgLong_${kind}`, picture(`long-${kind}`)],
    [`bgShort_${kind}`, picture(`short-${kind}`)],
  ])
  return {
    greeting: picture('greeting'),
    visits: picture('visits'),
    favourite: picture('favourite'),
    savings: picture('savings'),
    bg: picture('ground-0'),
    openingPicture: picture('opening'),
    openingButton: picture('button'),
    ...Object.fromEntries(perKind),
  }
}

const annualBill: Feature = {
  apis: () => [
    {
      bases: ['appcommon/api'],
      // Failures are renamed to the same errCode that successes carry as 0, so a caller can tell
      // them apart by one field.
      failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
      routes: {
        'POST /member/annualBill': ({
          session: { member },
        }: Call): { errCode: number; data: AnnualBill } => ({
          errCode: 0,
          data: {
            billData: bills[member.userCode] ?? null,
            userData: { nickName: profileOf(member).nickName, headImg: profileOf(member).headImg },
            levelData: { levelCode: `lv${member.level}` },
          },
        }),
      },
    },
  ],
  // Built from the caller's origin, as the settings hold absolute addresses.
  files: (origin) => ({ 'qvapp/jsonConfig/cmsSetting_qvBill2025.json': config(origin) }),
  painters: { bill: drawBillPicture },
}

export default annualBill
