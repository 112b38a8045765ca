import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { getSystemInfoSync } from '@/platform/system'

const system = getSystemInfoSync()

/** The screen as it was when the kit loaded, in screen points. */
export const WIDTH = system.screenWidth
export const HEIGHT = system.screenHeight
export const SCREEN_WIDTH = system.screenWidth
export const SCREEN_HEIGHT = system.screenHeight
export const WINDOW_WIDTH = system.windowWidth
export const WINDOW_HEIGHT = system.windowHeight
export const STATUS_BAR_HEIGHT = system.statusBarHeight ?? 0
/** Kept free above the home indicator. */
export const SAFE_BOTTOM_HEIGHT = env.isIPhoneX ? 33 : 0
/** Design units in a point. */
export const RATIO = 750 / system.windowWidth

export const SET_MEAL_LAYER_FOOTER_INNER_HEIGHT = 98
export const SELECTED_DETAIL_LAYER_ITEM_HEIGHT = 180

/** The layout of the set-meal page, in design units. */
export const MEAL_CONST = {
  PADDING_BOTTOM: 156,
  /** The space below the last round, which the plate covers. */
  PATE_HEIGHT: 220,
  MARGIN_EIGHT: 8,
  MARGIN_SIXTEEN: 16,
  /** 18, whatever its name says. */
  MARGIN_TWENTY_FOUR: 18,
  MEAL_ROUND_WIDTH: 180,
  MEAL_ROUND_CHOICE_HEIGHT: 56,
  MEAL_ROUND_LABEL_HEIGHT: 40,
  MEAL_ROUND_CHOICE_LABEL_HEIGHT: 34,
  MEAL_ITEM_HEIGHT: 326,
  /** What a card is higher by when it shows its customisation. */
  MEAL_ITEM_CUS: 60,
  MEAL_NO_LOGIN_HEIGHT: 32,
} as const

/** Member tiers by level; price labels add "享". */
export const VIP_LEVEL_NAME: Record<number, string | undefined> = { 3: '白金会员', 4: '黑金会员' }

/** Their badges. */
export const vipLevelIcon: Record<number, string | undefined> = {
  3: `${hostAddress('res')}uatfile/ad/20250804/af6f792e90aa4362b3ba2118ac50c988.png`,
  4: `${hostAddress('res')}uatfile/ad/20250805/77d3d352a6e444468d900d7c067ba5e4.png`,
}

/** The paid membership cards. */
export const PRIME_CARDS = {
  /** For products whose card has no name of its own; price labels add "专享". */
  OLD: '尊享卡',
  /** By card type. */
  All: { 6: 'Velocard', 7: '尊享卡', 40: '臻味卡' } as Record<number, string | undefined>,
  /** The types that screens treat apart. */
  SPECIAL: [7, 40],
}

/** Why a coupon cannot be used. */
export const UN_USE_REASON_MAP = { UN_USE_IN_APP: 'FIC036' } as const
