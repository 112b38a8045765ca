/*
 * Describes the two kinds of gift as plain data, so that the popup, its requests and its tracking
 * can share one implementation and take the differences from the object passed to them. It also
 * declares the event with which each kind tells whether it is shown.
 */
import type { AppEvents } from '@/platform/events'
import { type GiftDraw, type GiftQuery, NewMemberGiftApi, OldMemberGiftApi } from './giftApi'
import type { DrawReply, GiftReply } from './wire'

interface ShownMessage {
  show: boolean
  /** Why it does not. */
  err?: unknown
}

declare module '@/platform/events' {
  interface AppEvents {
    qvNewMemberGiftPopShow: [message: ShownMessage]
    qvOldMemberGiftShow: [message: ShownMessage]
  }
}

/**
 * Extract keeps only names that AppEvents really has, so both must be declared above.
 */
type ShownEvent = Extract<keyof AppEvents, 'qvNewMemberGiftPopShow' | 'qvOldMemberGiftShow'>

/** What the gifts of newcomers and of returning members differ in. */
export interface GiftKind {
  name: string
  shownEvent: ShownEvent
  /** On the resource host. */
  file: string
  /**
   * Also the start of each element's position id, as in "downloadNewcomer_new_get".
   */
  trackingId: string
  /** Also tells of the steps before the claim. */
  tracksSteps: boolean
  /**
   * Called apart from its client, so an implementation must not depend on the caller for "this".
   */
  query(query: GiftQuery): Promise<GiftReply>
  draw(draw: GiftDraw): Promise<DrawReply>
}

export const newcomers: GiftKind = {
  name: '新人礼',
  shownEvent: 'qvNewMemberGiftPopShow',
  file: 'qvapp/jsonConfig/cmsSetting_NewcomerGiftForMini.json',
  trackingId: 'downloadNewcomer',
  tracksSteps: true,
  query: NewMemberGiftApi.queryNewGuestCoupon,
  draw: NewMemberGiftApi.drawNewGuestCoupon,
}

export const returning: GiftKind = {
  name: '回归礼',
  shownEvent: 'qvOldMemberGiftShow',
  file: 'qvapp/jsonConfig/cmsSetting_OldcomerGiftForMini.json',
  trackingId: 'downloadOldcomer',
  tracksSteps: false,
  query: OldMemberGiftApi.queryOldGuestCoupon,
  draw: OldMemberGiftApi.drawOldGuestCoupon,
}
