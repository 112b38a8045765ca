/*
 * Compares each new list of cart items with the one before and, where a quantity has grown, drops
 * that dish's picture into a bubble. One effect works out what was added and sets the pair of
 * pictures; setting it starts the second effect, which plays the fall and later clears the pair.
 * The counts and the last picture live in refs, since changing them must not cause a render by
 * itself.
 */
import { getImageUrl } from '@table/menu/pictures'
import type { TableOrderItem } from '@table/wire/order'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { CachedImage } from '@/platform/components/CachedImage'
import { playSteps } from '@/platform/motion'
import { bubblePicture } from './pictures'

/** In ms. */
const shownFor = 2500

/**
 * Should two lines share an itemId, the later one's quantity stands in the map.
 */
const countsOf = (items: TableOrderItem[]) => new Map(items.map(({ itemId, quantity }) => [itemId, quantity]))

interface CartPictureProps {
  items: TableOrderItem[]
  bottom: number
}

/** Shows for a moment what has come into the cart, whoever has added it: its picture falls over the one before. */
export default function CartPicture({ items, bottom }: CartPictureProps) {
  // Starts with the items of the first render, so what is in the cart at mount isn't announced.
  const known = useRef(countsOf(items))
  const last = useRef<string>(undefined)
  const [pictures, setPictures] = useState<{ up?: string; down: string }>()
  const falling = useRef<View>(null)

  useEffect(() => {
    const before = known.current
    known.current = countsOf(items)
    // With one of a dish known, a quantity of 2 counts as added and 1 or 0 doesn't; an unknown
    // dish counts from 0. The baseline has been replaced by then, so a removal counts too. If
    // several lines grew at once, the last in the list is shown.
    const added = items.findLast(({ itemId, quantity }) => quantity > (before.get(itemId) ?? 0))
    if (!added) return
    const down = getImageUrl(added.imageUrl)
    // A new object each time, so adding the same dish again still replays the fall and restarts
    // the time.
    setPictures({ up: last.current, down })
    last.current = down
  }, [items])
  useEffect(() => {
    if (!pictures) return
    playSteps(falling.current, [
      { look: { transform: 'translateY(-100%)' }, duration: 0 },
      { look: { transform: 'translateY(0)' }, duration: 260 },
    ])
    const timer = setTimeout(() => setPictures(undefined), shownFor)
    // Without this a timer from the previous dish would take the new picture away too early.
    return () => clearTimeout(timer)
  }, [pictures])

  if (!pictures) return null
  return (
    <View aria-hidden style={[styles.place, { bottom }]}>
      <CachedImage source={bubblePicture} style={styles.bubble} />
      <View style={[styles.window, styles.up]}>
        {pictures.up && <CachedImage source={{ uri: pictures.up }} style={styles.dish} />}
      </View>
      <View style={[styles.window, styles.down]}>
        <View ref={falling} style={styles.dish}>
          <CachedImage source={{ uri: pictures.down }} style={styles.dish} />
        </View>
      </View>
    </View>
  )
}

/**
 * Both windows lie on the same spot above the bubble, the falling one on top; their hidden
 * overflow keeps the picture out of sight while it is still shifted up by its full height.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: ypx(10),
    width: ypx(108),
    height: ypx(71),
    pointerEvents: 'none',
  },
  bubble: { position: 'absolute', zIndex: 1, width: '100%', height: '100%' },
  window: {
    position: 'absolute',
    left: ypx(6.5),
    top: ypx(8),
    width: ypx(95),
    height: ypx(49),
    borderRadius: ypx(6),
    overflow: 'hidden',
  },
  up: { zIndex: 2 },
  down: { zIndex: 3 },
  dish: { width: '100%', height: '100%' },
})
