/*
 * Works out a coupon flight from measured rectangles: which coupons are framed together, where the
 * list ends up, and where packets start and land. Targets are checked and sorted, a focus is moved
 * to the front, and as many candidates as fit one screen form the frame, which then decides the
 * scroll. The source is measured on the screen and the targets within the scrolled content, so
 * both are converted to positions relative to the viewport. Nothing is kept between calls.
 */
import { clamp } from '@/common/base-core/number'
import { isMissing } from './claimGroups'
import {
  finiteOr,
  inverseLerp,
  type MeasuredRect,
  normalizeRect,
  type Point,
  type Rect,
  rectCenter,
  unionRects,
} from './motionMath'
import { AE_SOURCE_CENTER_Y, DESIGN_VIEWPORT, PACKET_SOURCE_SIZE } from './timing'

export type FocusScrollAlignment = 'if-needed' | 'start'

export interface GeometryMeasurement {
  /** In the same screen coordinates as the source. */
  viewportRect: MeasuredRect
  /** Offsets from the top left of the scrolled content. */
  targetItemRects: Readonly<Record<string, MeasuredRect>>
  /** The spots that the packets land on. */
  targetAnchorRects: Readonly<Record<string, MeasuredRect>>
  startScrollTop?: number
  /**
   * Counts as 0 when missing, which means a list that cannot scroll.
   */
  maxScrollTop?: number
  safeInsets?: { top?: number; bottom?: number }
}

export interface GeometryRequest extends GeometryMeasurement {
  sourceRect: MeasuredRect
  targetIds: readonly (string | number)[]
  focusTargetId?: string | number | null
  focusScrollAlignment?: FocusScrollAlignment
  /** Groups that are claimed together share one scroll. */
  forcedFinalScrollTop?: number
}

export interface Target {
  readonly id: string
  readonly rect: Rect
}

export type GeometryPlan = ReturnType<typeof createGeometryPlan>

/** Plans the flight: which coupons are framed together, how far the list scrolls, where each packet lands. */
export function createGeometryPlan(request: GeometryRequest) {
  const viewport = normalizeRect(request.viewportRect, 'viewportRect')
  const source = normalizeRect(request.sourceRect, 'sourceRect')
  const { items: allTargetItems, anchors: packetTargetAnchors } = readTargets(request)
  const focus = findFocus(allTargetItems, request.focusTargetId)
  // Without a focus the topmost coupon leads. The order matters twice: framing starts with the
  // first candidate, and scrolling aims at it.
  const candidates = focus ? [focus, ...allTargetItems.filter((item) => item !== focus)] : allTargetItems

  const designScale = viewport.width / DESIGN_VIEWPORT.width
  // A missing inset is 16 design units, which is 8 pixels at a scale of 0.5; a negative one
  // becomes 0.
  const inset = (given?: number) => Math.max(0, finiteOr(16 * designScale, given))
  const maxScrollTop = Math.max(0, request.maxScrollTop ?? 0)
  const startScrollTop = clamp(request.startScrollTop ?? 0, 0, maxScrollTop)
  const safeTop = inset(request.safeInsets?.top)
  const safeBottom = inset(request.safeInsets?.bottom)
  const view = { safeTop, safeBottom, height: viewport.height, maxScrollTop }

  const targetItems = frameTogether(candidates, view)
  const targetIds = targetItems.map(({ id }) => id)
  const targetUnion = unionRects(targetItems.map(({ rect }) => rect))
  // An anchor is found for each id because readTargets builds both lists from the same ids.
  const targetAnchors = targetIds.map((id) => packetTargetAnchors.find((anchor) => anchor.id === id)!)
  // The function below reads view, targetUnion and candidates, so they must be set before this
  // call. The clamp applies to a forced offset as well.
  const finalScrollTop = clamp(findFinalScrollTop(), 0, maxScrollTop)

  function findFinalScrollTop(): number {
    const { forcedFinalScrollTop, focusScrollAlignment = 'if-needed' } = request
    if (Number.isFinite(forcedFinalScrollTop)) return Number(forcedFinalScrollTop)
    const top = startScrollTop + safeTop
    const bottom = top + usableHeight(view)
    const isVisible = targetUnion.y >= top && targetUnion.y + targetUnion.height <= bottom
    // The list stays put only if the whole frame is inside the safe band already. Otherwise the
    // first candidate goes right below the top inset.
    return isVisible && focusScrollAlignment !== 'start' ? startScrollTop : candidates[0].rect.y - safeTop
  }

  const targetContentCenters = targetAnchors.map(({ rect }) => rectCenter(rect))
  const packetTargetContentCenters = packetTargetAnchors.map(({ rect }) => rectCenter(rect))
  // Moves a point from content to viewport coordinates at the end of the scroll: a centre at 1600
  // with an offset of 1484 lands at 116. The list scrolls vertically, so x stays.
  const onScreen = ({ x, y }: Point): Point => ({ x, y: y - finalScrollTop })
  const center = rectCenter(source)
  const sourceCenter = { x: center.x - viewport.x, y: center.y - viewport.y }
  const scrollDistance = Math.abs(finalScrollTop - startScrollTop)

  return Object.freeze({
    viewport,
    source,
    sourceCenter,
    targetIds,
    targetItems,
    targetAnchors,
    targetContentCenters,
    targetCenters: targetContentCenters.map(onScreen),
    targetUnion,
    allTargetIds: allTargetItems.map(({ id }) => id),
    allTargetItems,
    packetTargetIds: packetTargetAnchors.map(({ id }) => id),
    packetTargetAnchors,
    packetTargetContentCenters,
    packetTargetCenters: packetTargetContentCenters.map(onScreen),
    startScrollTop,
    finalScrollTop,
    maxScrollTop,
    scrollDistance,
    referenceScroll: designScale === 0 ? 0 : scrollDistance / designScale,
    geometryMix: findGeometryMix(sourceCenter.y, designScale),
    designScale,
    packetSize: packetSizeAt(designScale),
  })
}

export const packetSizeAt = (designScale: number) => ({
  width: PACKET_SOURCE_SIZE.width * designScale,
  height: PACKET_SOURCE_SIZE.height * designScale,
})

/** 0 for a source high on the screen, 1 for one further down. */
export function findGeometryMix(sourceCenterY: number, designScale: number): number {
  const { firstScreen, outsideScreen } = AE_SOURCE_CENTER_Y
  // The centre is turned into design units first, so 396 pixels at a scale of 0.5 count as 792. A
  // scale of 0 is caught before the division.
  return designScale === 0 ? 0 : inverseLerp(firstScreen, outsideScreen, sourceCenterY / designScale)
}

/** The coupons and their anchors in reading order. */
function readTargets({ targetIds, targetItemRects, targetAnchorRects }: GeometryRequest) {
  if (!Array.isArray(targetIds) || targetIds.length === 0) {
    throw new RangeError('targetIds must contain at least one id')
  }
  const ids = targetIds.map(String)
  if (new Set(ids).size !== ids.length) throw new RangeError('targetIds must be unique')
  const items = ids.map((id): Target => {
    return { id, rect: normalizeRect(targetItemRects[id], `targetItemRects.${id}`) }
  })
  // Equal positions are ordered by id, so the result does not depend on the order in which the
  // caller lists the coupons.
  items.sort((a, b) => a.rect.y - b.rect.y || a.rect.x - b.rect.x || (a.id < b.id ? -1 : 1))
  // Built from the sorted items, so anchors and items match index by index.
  const anchors = items.map(({ id }): Target => {
    return { id, rect: normalizeRect(targetAnchorRects[id], `targetAnchorRects.${id}`) }
  })
  return { items, anchors }
}

function findFocus(items: readonly Target[], focusTargetId: GeometryRequest['focusTargetId']) {
  // An empty string counts as no focus, while an id that is not among the coupons throws.
  if (isMissing(focusTargetId)) return undefined
  const focus = items.find(({ id }) => id === String(focusTargetId))
  if (!focus) throw new RangeError('focusTargetId must belong to targetIds')
  return focus
}

interface ScrollRange {
  safeTop: number
  safeBottom: number
  height: number
  maxScrollTop: number
}

/**
 * Stays at 1 or more even when the insets take up the whole viewport.
 */
const usableHeight = ({ height, safeTop, safeBottom }: ScrollRange) =>
  Math.max(1, height - safeTop - safeBottom)

/** The first coupons, in order, that one scroll offset can show together. */
function frameTogether(candidates: readonly Target[], view: ScrollRange): readonly Target[] {
  const fits = (group: readonly Target[]) => {
    const { y, height } = unionRects(group.map(({ rect }) => rect))
    // This is the smallest offset that shows the bottom edge; it must not exceed the largest one
    // that still shows the top. For a group from 1500 to 2000 on a screen of 1000 with insets of
    // 16 these are 1016 and 1484, so it fits, unless the list ends before 1016.
    const lowest = Math.max(0, y + height - view.height + view.safeBottom)
    return height <= usableHeight(view) && lowest <= Math.min(view.maxScrollTop, y - view.safeTop)
  }
  // The first candidate is kept even if it is too tall on its own, so the frame is not empty;
  // nothing is added to it then.
  let group = candidates.slice(0, 1)
  for (const candidate of fits(group) ? candidates.slice(1) : []) {
    const larger = [...group, candidate]
    // Stops at the first coupon that does not fit instead of skipping it, so the frame is an
    // unbroken run from the start of the candidates.
    if (!fits(larger)) break
    group = larger
  }
  return group
}
