import type { GamePrize } from '@/common/lucky-game/game'
import type { ActivityInfo, BeginEndConfig, NewShareObj } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'
import type { DrawnPrize, DrawType } from '@/common/marketing/lottery/wire'

/** The file of a scan lottery. Its number is also that of its draw. */
export interface ScanLotteryActivity extends ActivityInfo {
  baseData?: ActivityInfo['baseData'] & {
    /** A share that was sent brings a draw. */
    canShareToIncrease?: boolean
  }
  pageData?: ActivityInfo['pageData'] &
    BeginEndConfig & {
      /** The address of an animation that plays over the page when it opens. */
      openAnimation?: string
      share?: NewShareObj
      game?: 'slot' | 'claw' | 'wheel'
      drawType?: DrawType
      /** V-gold for a draw, for who is not signed in yet. */
      cost?: number
      prizes?: (GamePrize & { id: string })[]
      /** Pictures: the page's ground with its colour at the lower edge, the machine or disc, the card of a prize. */
      ground?: string
      groundColour?: string
      machine?: string
      prizeCard?: string
      rules?: string
      /** Where what was won is used. */
      useLink?: JumpLink
      orderLink?: JumpLink
      /** A few words of the brand for the season, below the game. */
      letter?: {
        lines: { text: string; isBold?: boolean; atRight?: boolean }[]
        btnText?: string
        link?: JumpLink
      }
    }
}

/** A draw of the member's. */
export interface LotteryRecord extends DrawnPrize {
  /** Of the coupon. */
  validUntil?: number
  /** Why it cannot be used any more. */
  spent?: 'used' | 'expired'
  /** The order that brought it was given back, and so was the prize. */
  isTakenBack?: boolean
}

export interface Winner {
  /** As the server masks it. */
  phone: string
  name: string
}

export interface ShareReply {
  /** Draws that the share has brought; none for the second one of a day. */
  added: number
  /** Nobody knows yet whether the poster was sent on: the draws come when somebody opens its code. */
  isAwaited?: boolean
  canDrawCount: number
}
