import { createRef } from 'react'
import type { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { glide } from '@/platform/motion'
import { type HeaderStage, TOP_CONTENT_HEADER_STAGE } from './constants'
import { resolveTopContentHeaderState, type TopContentHeaderStrategy } from './headerStage'
import type { TopAreaProps } from './menuListProps'

const { LEADING, FILTER } = TOP_CONTENT_HEADER_STAGE

export const defaultTitleHeight = () => rpx(88)

/** How far the whole list moves up to hide its title. */
export function collapseDistance(strategy?: TopContentHeaderStrategy) {
  const distance = Number(strategy?.expandedInset) - Number(strategy?.collapsedInset)
  return strategy?.enabled && Number.isFinite(distance) ? Math.max(0, distance) : defaultTitleHeight()
}

interface List {
  props: TopAreaProps
  state: { topContainerViewHeight: number }
}

/**
 * Hides the title by moving the whole list up: while the customer drags onward or, with a strategy, from a
 * certain offset on.
 */
export class HeaderMotion {
  readonly block = createRef<View>()
  readonly title = createRef<View>()
  private readonly list: List
  private lastOffset = 0
  private isDragged = false
  private status?: 'display' | 'hidden'
  /** Keeps a wavering finger from shaking the title. */
  private lockedUntil = 0
  private stage: HeaderStage = LEADING
  private isJumping = false

  constructor(list: List) {
    this.list = list
  }

  private get strategy() {
    const strategy = this.list.props.topContentHeaderStrategy
    return strategy?.enabled ? strategy : undefined
  }

  onScroll(y: number) {
    if (y < 0) return
    if (this.strategy) this.resolveStage(y)
    // A quick fling, a jump or a shorter menu may lead there while nobody drags, or too soon after the last move.
    else if (y === 0) this.slide('display')
    else if (this.isDragged && y !== this.lastOffset)
      this.translate_animation({ display_status: y < this.lastOffset ? 'display' : 'hidden' })
    this.lastOffset = y
  }

  onBeginDrag = () => {
    this.isJumping = false
    this.isDragged = true
  }

  onEndDrag = (y: number) => {
    if (y === 0) this.onScroll(0)
    this.isDragged = false
  }

  translate_animation({ display_status }: { display_status: 'display' | 'hidden' }) {
    if (Date.now() >= this.lockedUntil) this.slide(display_status)
  }

  private slide(status: 'display' | 'hidden') {
    if (status === (this.status ?? 'display')) return
    this.status = status
    this.lockedUntil = Date.now() + 500
    this.moveUpBy(status === 'hidden' ? collapseDistance(this.strategy) : 0)
  }

  beforeJump() {
    if (!this.strategy) return
    this.isJumping = true
    this.resolveStage(this.list.state.topContainerViewHeight + 1)
  }

  /** The stage may be another one now, though nothing has scrolled. */
  onTopContentChange() {
    if (this.strategy) this.resolveStage(this.lastOffset)
  }

  reset({ animated = true } = {}) {
    this.isJumping = false
    this.status = undefined
    this.moveUpBy(0, animated)
    this.setStage(LEADING)
  }

  syncStrategy(previous?: TopContentHeaderStrategy) {
    const before = previous?.enabled ? previous : undefined
    const { strategy } = this
    if (Boolean(before) !== Boolean(strategy) || before?.contextKey !== strategy?.contextKey)
      this.reset({ animated: false })
    else if (before?.leadingEndOffset !== strategy?.leadingEndOffset) this.onTopContentChange()
  }

  private resolveStage(scrollY: number) {
    const { stage } = resolveTopContentHeaderState({
      scrollY,
      leadingEndOffset: this.strategy?.leadingEndOffset,
      holdOffset: this.list.state.topContainerViewHeight,
      previousStage: this.stage,
      isProgrammatic: this.isJumping,
    })
    if (stage === this.stage) return
    this.moveUpBy(stage === FILTER ? collapseDistance(this.strategy) : 0)
    this.setStage(stage)
  }

  private setStage(stage: HeaderStage) {
    if (stage === this.stage) return
    this.stage = stage
    this.list.props.onHeaderStageChange?.(stage)
  }

  private moveUpBy(distance: number, animated = true) {
    const duration = animated ? 250 : 0
    // At rest without a transform, which would pin what a page lays over itself to the list.
    glide(this.block.current, { transform: distance ? `translateY(${-distance}px)` : 'none' }, { duration })
    glide(this.title.current, { opacity: Math.max(0, 1 - distance / defaultTitleHeight()) }, { duration })
  }
}
