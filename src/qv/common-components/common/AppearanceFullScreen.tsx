import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { env } from '@/common/base-core/env'
import { wallClock } from '@/common/base-core/utilities/clock'
import { getStorage } from '@/common/network/versioned-json/getStorage'
import { AbovePages } from '@/platform/AbovePages'
import { eventCenter } from '@/platform/events'
import { transition } from '@/platform/motion'
import { setStorage } from '@/platform/storage'
import { calculate_appearance_config, findSkins } from './appearanceConfig'

declare module '@/platform/events' {
  interface AppEvents {
    skin_full_screen: []
  }
}

interface AppearanceFullScreenProps {
  /** The skin, and where it may be shown. */
  id: string
  support_point_id?: string
  scene?: string
  /** For the order-detail pages. */
  is_details_view?: boolean
  /** For an order at a table. */
  dinner?: boolean
  /** What else the picture is shown for once a day; the business line if nothing is said. */
  currentType?: string
  /** Off: the picture is never shown. */
  showFullAnimation?: boolean
}

const settling = 500
const showing = 5000

function dayKey(): string {
  const now = wallClock(Date.now())
  return `${now.getUTCFullYear()}${now.getUTCMonth()}${now.getUTCDate()}`
}

/** The skin that covers the whole screen for a moment, once a day for each place and type of store. */
export function AppearanceFullScreen({
  id,
  support_point_id,
  scene,
  is_details_view,
  dinner,
  currentType,
  showFullAnimation = true,
}: AppearanceFullScreenProps) {
  const request = { ids: [{ id, support_point_id, scene }], is_details_view, dinner }
  const [skin] = calculate_appearance_config(request)
  const { storeType } = findSkins(request)
  const [shown, setShown] = useState<{ picture: string }>()
  const last = useRef<{ picture: string; storeType: unknown }>(undefined)

  async function showOnceADay(picture: string, isGone: () => boolean) {
    const type = findSkins(request).storeType ?? ''
    const key = `${id}_${scene}_${type}_${currentType || env.configs.labelName || ''}`
    const today = dayKey()
    const stored = await getStorage({ key })
    if (stored?.data === today || isGone()) return
    last.current = { picture, storeType }
    setShown({ picture })
    setStorage({ key, data: today }).catch((error) => console.warn('A skin may be shown again:', error))
  }

  useEffect(() => {
    const wasShown = last.current?.picture === skin && last.current.storeType === storeType
    if (!showFullAnimation || !skin || wasShown) return
    let gone = false
    const timer = setTimeout(() => showOnceADay(skin, () => gone), settling)
    return () => {
      gone = true
      clearTimeout(timer)
    }
  }, [skin, storeType, showFullAnimation, id, scene, currentType])

  useEffect(() => {
    if (!shown) return
    const hide = () => setShown(undefined)
    const timer = setTimeout(hide, showing)
    const listening = eventCenter.addEventListener('skin_full_screen', hide)
    return () => {
      clearTimeout(timer)
      listening.remove()
    }
  }, [shown])

  if (!shown) return null
  return (
    <AbovePages>
      <Picture key={shown.picture} address={shown.picture} onPress={() => setShown(undefined)} />
    </AbovePages>
  )
}

function Picture({ address, onPress }: { address: string; onPress: () => void }) {
  const [isLoaded, setLoaded] = useState(false)
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="关闭"
      // A picture that does not come must not keep the customer from what is below.
      style={[StyleSheet.absoluteFill, styles.cover, !isLoaded && styles.unseen]}
      onPress={onPress}
    >
      <NetworkImage
        src={address}
        mode="aspectFill"
        needDefaultImage={false}
        style={StyleSheet.absoluteFill}
        onLoad={() => setLoaded(true)}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  cover: {
    zIndex: 9999999,
    overflow: 'hidden',
    ...transition('opacity', 240),
  },
  unseen: { pointerEvents: 'none', opacity: 0 },
})
