/** A member's year, as the service tells it. The backend's routes are typed by the same records. */

export interface BillData {
  /** 1: the member gets no personal title. */
  plainMark?: number
  /** 0 for no poster of one's own, 1 for a short one, more for a long one. */
  posterLength?: number
  /** The share of members that this one has surpassed, from 0 to 1. */
  beatRatio?: number | string
  /** Stands before the percentage. */
  beatPrefix?: string
  visits: number
  visitTitle?: string
  weekdayVisits: number
  /** Fen. */
  spending: number
  /** Fen that coupons and offers took off. */
  saved: number
  vGold: number
  /** Milliseconds. */
  firstVisit?: number
  favouriteStore?: string
  /** What the member ordered most, from the first. */
  dishes?: { name: string; image: string; count: number }[]
}

export interface AnnualBill {
  /** Nothing for somebody who was not there that year. */
  billData: BillData | null
  userData: { nickName: string; headImg?: string }
  /** As "lv3". */
  levelData: { levelCode: string }
}

type Kind = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8

/** The pictures of the bill, as addresses. */
export type BillConfig = Partial<
  Record<
    // The pages before the last have pictures of their own.
    | 'greeting'
    | 'visits'
    | 'favourite'
    | 'savings'
    | 'bg'
    | `bg${Kind}`
    | `bgLong_${Kind}`
    | `bgShort_${Kind}`
    | 'openingPicture'
    | 'openingButton',
    string
  >
>
