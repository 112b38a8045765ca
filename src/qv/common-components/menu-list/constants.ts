/** Heights in design units. The list measures no row, so whatever it places is exactly as high as this says. */
export const ELEMENT_HEIGHTS = {
  BANNER_HEIGHT: 176,
  GLOBAL_FILTER: 102,
  TOP_PADDING: 20,
  CATEGORY_ITEM: 88,
  CATEGORY_ITEM_OLD_AB: 108,
  /** A section's header: its title alone, with chips, with tastes and crusts, with picture chips. */
  SECTION_HEADER: 64,
  SECTION_HEADER2: 150,
  SECTION_HEADER3: 292,
  SECTION_HEADER4: 220,
  CATEGORY_BANNER: 200,
  BUYED_ITEM: 72,
  BUYED_HEADER: 48,
  BUYED_MARGIN: 0,
  BUYED_MORE: 32,
  AI_RECOMMEND_HEIGHT: 236,
  AI_RECOMMEND_HEIGHT_SINGLE: 266,
  AI_RECOMMEND_HEIGHT_MULTI: 340,
  MENU_MORE: 56,
  SOLD_OUT_MORE: 72,
} as const

/** The filter bar is as high for carry-out as for delivery. */
export const getGlobalFilterHeight = (_flow?: { isTakeout?: boolean }) => ELEMENT_HEIGHTS.GLOBAL_FILTER

/** What a section's chips do: lead to their first product, or hide the other products. */
export const MENU_FILTER_TYPE = { SCROLL_TO: 'SCROLL_TO', FILTER: 'FILTER' } as const
export type MenuFilterType = keyof typeof MENU_FILTER_TYPE

export const BUTTON_TYPE = { COUNTER_BOX: 'COUNTER_BOX', BUTTON: 'BUTTON' } as const

/** The ids of the tags that filter the whole menu. */
export const GLOBAL_FILTER = { ALL: -1, HOTSALE: 1, DISCOUNT: 2, ZUN: 3, NEW: 4 } as const

/** Whether what leads the menu is still in view, or the filter bar has taken its place. */
export const TOP_CONTENT_HEADER_STAGE = { LEADING: 'marketing', FILTER: 'filter-sticky' } as const
export type HeaderStage = (typeof TOP_CONTENT_HEADER_STAGE)[keyof typeof TOP_CONTENT_HEADER_STAGE]

/** Milliseconds of one flash of a product that a jump has led to. */
export const ANIMATED_DURATION = 800
