import { createRef } from 'react'
import { showToast } from '@/platform/feedback'
import type { CountBoxHandle } from '@/qv/common-components/common/count-box/QVCountBox'
import dishPicture from '@/qv/common-components/common/net-image/default_bp.svg'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import type { Card } from './menuCardProps'
import {
  canOpenArrivalReminderSingleDetail,
  countOf,
  getArrivalReminderEntryState,
  getMenuCardState,
  isBlocked,
  isInSearch,
} from './menuCardState'
import {
  cardTrackingParams,
  getArrivalReminderClickTracking,
  getInStockStoreTracking,
  type TrackingRecord,
} from './menuCardTracking'

export function trackMenuClick(record?: TrackingRecord) {
  if (!record) return
  const { eventId, params, options } = record
  commonComponentsTracker.onEvent(eventId, { params, options, eventType: 'onClickEvent' })
}

/** What the taps on a card do. They go by the card's newest inputs, so that none is a reason to draw it anew. */
export class MenuCardHandlers {
  /** The add control: the product's picture flies to the cart from there. */
  readonly counterBoxRef = createRef<CountBoxHandle>()
  private readonly latest: { current: Card }

  constructor(latest: { current: Card }) {
    this.latest = latest
  }

  private get card() {
    return this.latest.current
  }

  onImageClick = async ({ allowSoldOutSingleDetail = false } = {}) => {
    const { card } = this
    this.track('menu_foodpicture', 'menu', { bl: card.trackingBl })
    if (getMenuCardState(card).isSoldOut && !allowSoldOutSingleDetail) return
    if (canOpenArrivalReminderSingleDetail(card.item, card.isDirectAdd(card.item)))
      card.onImageClick?.(card.item)
    else await this.addIfAllowed()
  }

  /** The name and the price. */
  onRightClick = async () => {
    if (getMenuCardState(this.card).showButton) this.onCardActionButton()
    else await this.addIfAllowed()
  }

  onCardActionButton = () => {
    const { item, currentStore, onCardChooseStore } = this.card
    trackMenuClick(getInStockStoreTracking(this.card))
    onCardChooseStore?.({ item, currentStore })
  }

  onPlus = async () => {
    this.track('menu_producnorms')
    await this.addWithFly()
  }

  onPlusRefused = () => {
    if (!isBlocked(this.card) && this.isFull()) showToast({ title: '餐品已加购到最大份数', icon: 'none' })
  }

  onMinus = () => {
    this.track('menu_productreduce')
    this.card.onMinus?.(this.itemToHandOver())
  }

  onPressNum = ({ currentCount, preCount }: { currentCount: number; preCount: number }) => {
    this.card.onPressNum?.(this.card.item, currentCount - preCount)
  }

  onArrivalReminderPress = () => {
    const { item, onArrivalReminderPress } = this.card
    const entry = getArrivalReminderEntryState(item.arrivalReminder)
    if (!entry || entry.disabled) return
    trackMenuClick(getArrivalReminderClickTracking(this.card))
    onArrivalReminderPress?.(item)
  }

  /** The one way to the detail page of a sold-out product. */
  onArrivalReminderDetailPress = () => this.onImageClick({ allowSoldOutSingleDetail: true })

  private isFull() {
    return countOf(this.card) >= Number(this.card.item.maxQty ?? Number.POSITIVE_INFINITY)
  }

  private async addIfAllowed() {
    if (isBlocked(this.card) || this.isFull()) this.onPlusRefused()
    else await this.addWithFly()
  }

  private async addWithFly() {
    const layout = await this.counterBoxRef.current?.getPlusLayout().catch(() => undefined)
    const { item, defaultImg, onPlus } = this.card
    onPlus?.(this.itemToHandOver(), { ...layout, image: item.imgUrlS || defaultImg || dishPicture })
  }

  private itemToHandOver() {
    const { item, findIndex } = this.card
    return isInSearch(this.card) ? { ...item, findIndex } : item
  }

  private track(eventId: string, ...rest: [kind?: string, options?: { bl?: string }]) {
    const { item, pointTrack } = this.card
    if (!isInSearch(this.card)) pointTrack?.(eventId, item.linkId, cardTrackingParams(item), ...rest)
  }
}
