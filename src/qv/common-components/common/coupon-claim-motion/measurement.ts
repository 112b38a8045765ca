/*
 * Measures where a claim button is and where new coupons will land, using view nodes that are
 * registered by name, binding mode and id. Each measurement is read again and again until two
 * readings in a row are the same, so a moving list does not yield a half-way position. Button
 * positions are in window coordinates, while target positions are relative to the hidden content.
 * A measurement rejects when its time runs out or when the caller no longer wants it.
 */
import { sleep } from '@/common/base-core/utilities/async'
import type { GeometryMeasurement } from './geometryPlan'
import type { Rect } from './motionMath'
import type { SourceSnapshot } from './sampling'

/** What is measured of a view, and what the viewport does. */
export interface MeasuredNode {
  measureInWindow(callback: (x: number, y: number, width: number, height: number) => void): void
  scrollTo?(options: { y: number; animated: boolean }): void
  readonly scrollTop?: number
}

export type BindingMode = 'visible' | 'measure'
type SingleNode = 'viewport' | 'visibleContent' | 'measureContent'
type BoundNode = 'source' | 'targetItems' | 'targetAnchors'

interface MeasureOptions {
  isCurrent(): boolean
}

export type RnMeasurement = ReturnType<typeof createRnMeasurement>

/** A measurement counts once two readings, this long apart, agree: the list may still be rolling. */
const readingInterval = 32
const timeLimit = 1000

export function createRnMeasurement({ getScrollTop }: { getScrollTop(): number }) {
  const nodes = new Map<string, MeasuredNode>()

  function setNode(name: SingleNode, node: MeasuredNode | null): void
  function setNode(name: BoundNode, node: MeasuredNode | null, id: string, mode: BindingMode): void
  function setNode(name: string, node: MeasuredNode | null, id = '', mode = '') {
    // A single node has neither mode nor id, so the viewport is kept under "viewport::", the key
    // that the scroll functions look up. The mode keeps the visible and the hidden view of one
    // coupon apart.
    if (node) nodes.set(`${name}:${mode}:${id}`, node)
    else nodes.delete(`${name}:${mode}:${id}`)
  }

  function measure(name: SingleNode | BoundNode, id = '', mode = ''): Promise<Rect> {
    return new Promise((resolve, reject) => {
      const node = nodes.get(`${name}:${mode}:${id}`)
      if (!node) return reject(new Error(`${name} ${id} is not on the screen`))
      node.measureInWindow((x, y, width, height) => {
        if (width > 0 && height > 0) resolve({ x, y, width, height })
        else reject(new Error(`${name} ${id} has no size`))
      })
    })
  }

  /** A list too short for a scroll command stays where it is and sends no event: the record is then wrong. */
  const readOffset = () => nodes.get('viewport::')?.scrollTop ?? getScrollTop()

  async function readSource(sourceId: string): Promise<SourceSnapshot> {
    const [viewportRect, sourceRect] = await Promise.all([
      measure('viewport'),
      measure('source', sourceId, 'visible'),
    ])
    return { viewportRect, sourceRect, startScrollTop: readOffset() }
  }

  /** The hidden copy does not scroll; the visible list tells whether the screen has come to rest. */
  async function readTargets(
    targetIds: readonly string[],
    mode: 'measure',
  ): Promise<{ measurement: GeometryMeasurement; list: Rect }> {
    // One missing or sizeless node rejects the whole reading, so a measurement never holds only
    // some of the targets.
    const [viewportRect, content, list, items, anchors] = await Promise.all([
      measure('viewport'),
      measure('measureContent'),
      measure('visibleContent'),
      Promise.all(targetIds.map((id) => measure('targetItems', id, mode))),
      Promise.all(targetIds.map((id) => measure('targetAnchors', id, mode))),
    ])
    // Subtracting the content's corner makes the result independent of where the hidden copy lies:
    // an item at y 1500 in content at y 200 becomes 1300.
    const inContent = (rects: readonly Rect[]) =>
      Object.fromEntries(
        rects.map((rect, index) => [
          targetIds[index],
          { ...rect, x: rect.x - content.x, y: rect.y - content.y },
        ]),
      )
    const measurement = {
      viewportRect,
      targetItemRects: inContent(items),
      targetAnchorRects: inContent(anchors),
      startScrollTop: readOffset(),
      maxScrollTop: Math.max(0, content.height - viewportRect.height),
    }
    // The list takes part in the comparison of readings and is dropped from the final result.
    return { measurement, list }
  }

  return {
    setNode,
    canScrollViewport: () => typeof nodes.get('viewport::')?.scrollTo === 'function',
    scrollViewportTo(offset: number): boolean {
      const viewport = nodes.get('viewport::')
      if (!viewport?.scrollTo) return false
      viewport.scrollTo({ y: offset, animated: false })
      return true
    },
    /** Where a claim button is on the visible list. */
    measureSourceStable: (sourceId: string, options: MeasureOptions) =>
      readStable(() => readSource(sourceId), options),
    /** Where the new coupons will be, taken from the hidden copy of the coming list. */
    measureTargetsStable: (targetIds: readonly string[], mode: 'measure', options: MeasureOptions) =>
      readStable(() => readTargets(targetIds, mode), options).then(({ measurement }) => measurement),
    waitForLayout: () => new Promise<void>((resolve) => requestAnimationFrame(() => resolve())),
  }
}

/**
 * Equality is judged on the JSON text, so every number in a reading must repeat exactly. The
 * caller's isCurrent is asked before each new reading, not while one is under way.
 */
async function readStable<Reading>(
  read: () => Promise<Reading>,
  { isCurrent }: MeasureOptions,
): Promise<Reading> {
  const deadline = Date.now() + timeLimit
  let last = ''
  while (isCurrent()) {
    // Until the deadline a failed reading counts as none, since a view may not be laid out yet;
    // after it the real error is passed on.
    const reading = await read().catch((error) => {
      if (Date.now() > deadline) throw error
    })
    const text = JSON.stringify(reading)
    // A failed reading has no text, so it breaks the row: two equal readings must follow each
    // other directly. This test comes before the deadline's, so a match that arrives late still
    // counts.
    if (reading && text === last) return reading
    if (Date.now() > deadline) throw new Error('the layout does not come to rest')
    last = text
    await sleep(readingInterval)
  }
  throw new Error('measurement cancelled')
}
