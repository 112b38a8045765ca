import type { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { sleep } from '@/common/base-core/utilities/async'
import { layoutMeasure } from '@/qv/common-components/advanced/layoutMeasure'
import {
  columnGap,
  getGiftBgFrameAspectRatio,
} from '@/qv/common-components/advanced/order-exclusive-gift/giftLayoutRules'
import {
  adjustGiftFlyGifRect,
  buildGiftFlyGifRectFromAnchors,
  buildRootAlignedGifRect,
  GIFT_FLY_GIF_DURATION,
  getGiftFlyGifUrl,
  type Place,
  type Rect,
} from './flyPictures'
import type { GiftFlyOverlayHandle } from './GiftFlyOverlay'
import type { Point } from './packetFlight'

type Anchor = View | null | undefined

interface FlyOptions
  extends Place,
    Partial<Record<`${'from' | 'to' | 'item' | 'body' | 'root'}Ref`, Anchor>> {
  overlay: GiftFlyOverlayHandle | null
  /** Played in the place of the prepared picture if it is a GIF. */
  image?: string
  fromCenter?: Point
}

export const getGiftFlyTotalDuration = () => GIFT_FLY_GIF_DURATION

/** The count rolls as the first packet arrives. */
export const getFlyCountRollStartDelay = () => Math.round(GIFT_FLY_GIF_DURATION * 0.62)

/** A view that has just been mounted may take a moment to get its size. */
async function measureRefRect(view: Anchor): Promise<Rect | undefined> {
  if (!view) return
  for (let attempt = 0; attempt < 6; attempt++) {
    const layout = await layoutMeasure.getLayout(view)
    if (layout?.width) return { x: layout.pageX, y: layout.pageY, width: layout.width, height: layout.height }
    await sleep(80)
  }
  console.warn('measureRef fail')
}

export async function measureRefCenter(view: Anchor): Promise<Point | undefined> {
  const rect = await measureRefRect(view)
  return rect && { x: rect.x + rect.width / 2, y: rect.y + rect.height / 2 }
}

/** From the badge's centre to its number. */
const nudges = { 1: 20, 2: 24, 3: 18 }

async function betweenEndpoints(fly: FlyOptions) {
  const [from, to] = await Promise.all([
    fly.fromCenter ?? measureRefCenter(fly.fromRef),
    measureRefCenter(fly.toRef),
  ])
  if (!from || !to) return
  return buildGiftFlyGifRectFromAnchors(
    from,
    { x: to.x + rpx(nudges[fly.layoutCount]), y: to.y - rpx(8) },
    fly,
  )
}

async function inColumnSlot({ bodyRef, layoutCount, itemIndex }: FlyOptions) {
  const body = await measureRefRect(bodyRef)
  if (!body) return
  const gap = rpx(columnGap(layoutCount))
  const width = (body.width - gap) / 2
  const height = width / getGiftBgFrameAspectRatio(layoutCount)
  return { x: body.x + itemIndex * (width + gap), y: body.y + (body.height - height) / 2, width, height }
}

/** Over the whole card; when that cannot be measured, over whatever of it can. */
async function resolveGiftFlyGifRect(fly: FlyOptions): Promise<Rect> {
  const root = await measureRefRect(fly.rootRef)
  if (root) return fly.layoutCount === 3 ? root : buildRootAlignedGifRect(root, fly)
  console.warn('resolveGiftFlyGifRect root measure fail', fly.layoutCount, fly.itemIndex)
  const fallbacks = {
    anchor: () => betweenEndpoints(fly),
    ...(fly.layoutCount === 2 && { body: () => inColumnSlot(fly) }),
    item: () => measureRefRect(fly.itemRef),
    'root measure': () => measureRefRect(fly.rootRef),
  }
  for (const [name, measure] of Object.entries(fallbacks)) {
    const rect = await measure()
    if (rect) return rect
    console.warn(`resolveGiftFlyGifRect ${name} fail`)
  }
  throw new Error('Nothing of the card can be measured.')
}

/** Answers, when the flight is over, whether it could be shown. It never fails: the reward goes on without it. */
export async function playGiftFlyAnimation(fly: FlyOptions): Promise<boolean> {
  const { overlay, image = '', layoutCount } = fly
  if (!overlay) {
    console.warn('playGiftFlyAnimation abort: overlay ref invalid')
    return false
  }
  try {
    const rect = adjustGiftFlyGifRect(await resolveGiftFlyGifRect(fly), fly)
    const gif = /\.gif($|\?)/i.test(image) ? image : getGiftFlyGifUrl(fly)
    await overlay.play({ mode: 'gif', image: gif, rect, layoutCount })
    return true
  } catch (error) {
    console.warn('playGiftFlyAnimation error', error)
    return false
  }
}
