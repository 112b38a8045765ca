/** What guests said, as the review service tells it. The backend's routes are typed by the same records. */

export interface ReviewRecord {
  qrId?: string
  answerTime?: string | number
  /** A date, or a time in seconds or milliseconds, as a number or as its digits. */
  orderTime?: string | number
  nickName?: string | null
  /** Of the store, from 1 to 5. */
  score?: number | string | null
  /** Of the dishes. */
  productScore?: number | string | null
  productName?: string
  productImgs?: { productName?: string }[]
  /** What the guest found worth a word. */
  tags?: string[]
  /** What the guest thought of the dishes. */
  text?: string
}

export interface ReviewPage {
  list: ReviewRecord[]
  pageCount: number
  /** Of the store; missing when nobody has rated it. */
  score?: number
  /** Some are kept apart because they help little. */
  hasFolded?: boolean
}

export interface ReviewQuestion {
  storeCode: string
  /** From 1. */
  page: number
  /** Those that are kept apart. */
  folded?: boolean
}
