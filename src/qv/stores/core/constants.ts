/**
 * Holds the fixed vocabulary of the store pages: event names, store type codes, and the short tags
 * and lines shown on a store. Two of the event names are added here to the app's event map with
 * the arguments they carry. Reminder texts are templates, which `fillReminder` copies and
 * completes, so the shared tables stay unchanged.
 */
declare module '@/platform/events' {
  interface AppEvents {
    [CustomEventNames.favoritsReload]: []
    [CustomEventNames.userLogin]: [user: unknown]
  }
}

export const tversion = '211101'
export const moduleName = 'oruStores'

/**
 * Each name carries the module's name, as in "oruStores_favoritsReload". `as const` keeps the
 * names as literal types, which the event map above needs for its keys.
 */
export const CustomEventNames = {
  favoritsReload: `${moduleName}_favoritsReload`,
  selectCity: `__${moduleName}_selectCity`,
  selectStore: `__${moduleName}_selectStore`,
  showInMap: `__${moduleName}_showInMap`,
  userLogin: `__${moduleName}_userLogin`,
  popupLoginRefresh: `__${moduleName}_popupLoginRefresh`,
  settlementChangeStoreViewMenu: `__${moduleName}_settlementChangeStoreViewMenu`,
} as const

/** Values of a store's `stype`. */
export const STORE_TYPE = { ZAP_STORE: '28' } as const

export const StoreTypeCodes = {
  Standard: 'H',
  TakeAway: 'T',
  Coffee: 'P',
  KBar: 'B',
  DT: 'D',
  Multi: 'M',
  Backup: 'S',
  DessertSub: 'J',
  DessertAlone: 'K',
  Quick: 'Q',
} as const

/**
 * What a store shows beside its name or below it; `type` tells which of `title` and `desc` are
 * meant to be drawn.
 */
export interface ReminderText {
  /** 1 a tag, 2 a line of text, 3 a tag with a line. */
  type: 1 | 2 | 3
  title?: string
  desc?: string
  style?: 'yellow' | 'plain' | 'disabled'
  noBorder?: boolean
}

const dessertKiosk: ReminderText = { title: '甜品站', desc: '', type: 1 }

/**
 * Types that are not listed give `undefined`, so a reader has to allow for a store without a tag.
 * Both dessert codes share one object.
 */
export const storeTypeTagCodes: Record<string, ReminderText | undefined> = {
  [StoreTypeCodes.DessertAlone]: dessertKiosk,
  [StoreTypeCodes.DessertSub]: dessertKiosk,
}

/** By brand. "slot" stands for the time or date that the reader puts in. */
export const RemindersTxt = {
  qv: {
    nearEndRemind: { desc: 'slot结束营业', type: 2 },
    boolBreakfast: { title: '早餐预订中', style: 'yellow', type: 1 },
    often: { title: '常去', type: 1, noBorder: true },
    dense: { desc: '门店密集，请注意区分', type: 2 },
    favorite: { title: '收藏', type: 1 },
    near: { title: '附近', type: 1 },
    tipState1: { title: '即将开业', desc: '开业日期：slot', style: 'plain', type: 3 },
    tipState2: { title: '即将闭店', style: 'plain', type: 1 },
    tipState3: { title: '即将升级', style: 'plain', type: 1 },
    tipState4: { title: '新店开业', style: 'plain', type: 1 },
    tipState5: { title: '未营业可预约', style: 'yellow', type: 1 },
    tipState6: { title: '未营业', style: 'disabled', type: 1, noBorder: true },
    tipState7: { title: '餐厅繁忙', style: 'plain', type: 1 },
  },
} satisfies Record<string, Record<string, ReminderText>>

/**
 * Filling `nearEndRemind` with "22:00" gives "22:00结束营业". Only the first "slot" in each text is
 * replaced. Without a value the word is simply removed, and a missing title or line stays missing.
 */
export function fillReminder(text: ReminderText, value = ''): ReminderText {
  return { ...text, title: text.title?.replace('slot', value), desc: text.desc?.replace('slot', value) }
}
