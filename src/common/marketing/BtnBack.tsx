import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { routeStack } from '@/common/base-core/router/routeStack'
import type { Picture } from '@/platform/components/CachedImage'
import { backWithAir, homePicture } from './pictures'

interface BtnBackProps {
  backIcon?: string | Picture
  /** For a page with only the phone's home screen under it. */
  homeIcon?: string | Picture
  backIconWidth?: number
  homeIconWidth?: number
  /** Instead of going back a page. */
  handleClick?: () => unknown
}

/** A page that has just been opened is not in the stack yet. */
const stackSettled = 500

/** How many pages lie above the phone's own; nothing while it is not known. */
export function usePageCount(): number | undefined {
  const [count, setCount] = useState<number>()
  useEffect(() => {
    let isWanted = true
    const timer = setTimeout(async () => {
      const routes = await routeStack.getRoutes().catch(() => [])
      if (isWanted) setCount(routes.filter(({ appId }) => appId !== 'phone').length)
    }, stackSettled)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [])
  return count
}

/** The way back over a full-screen picture, where the page has no title bar. */
export function BtnBack({
  backIcon = backWithAir,
  homeIcon = homePicture,
  backIconWidth = 80,
  homeIconWidth = 62,
  handleClick = () => nav.navigateBack(),
}: BtnBackProps) {
  const count = usePageCount()
  if (count === undefined) return null
  const { top, titleBarHeight } = getArea()
  const leadsHome = count < 2
  return (
    <View style={[styles.corner, { paddingTop: top }]}>
      <ThrottleButton
        accessibilityLabel={leadsHome ? '回到首页' : '返回'}
        style={[styles.button, { height: titleBarHeight }]}
        onClick={handleClick}
      >
        <NetworkImage
          src={leadsHome ? homeIcon : backIcon}
          autoSize={{ width: rpx(leadsHome ? homeIconWidth : backIconWidth) }}
          needDefaultImage={false}
        />
      </ThrottleButton>
    </View>
  )
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0, zIndex: 1000 },
  button: { width: rpx(80), alignItems: 'center', justifyContent: 'center' },
})
