/** What the editors set for the menu at the table, by city: the content file `tableMenuConfig`. */
export interface TableMenuContent {
  /** How the menu's top is laid out: 1 and 3 with a shopping window, 2 with banners, 4 with neither. */
  weaponType: number
  /** The dishes of the shopping window, by link id, joined by ",". */
  windowDishes: string
  /** When the recommended dish pops up: times a day, seconds without a tap before it, and seconds that it stays. */
  bottomAiRecommend: { channelSideDailyShowCnt: number; noActionSec: number; autoDisappearSec: number }[]
  allQvCommonData: { menuBGColorN?: string; appCouponTag?: string }
  /** Of the membership card's block. */
  preConfig: { title: string; desc: string; link?: string }
  /** The rules of the menu's offers, as text. */
  eventDetails: string
  /** Small words at the tabs of the discount centre. */
  bubbleConfigs: {
    certificate_name?: string
    member_name?: string
    v_certificate_name?: string
    receive_certificate_name?: string
  }
}
