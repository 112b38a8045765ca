import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { Arrow } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import type { NewShareObj } from './activity'
import { backPicture, shareOnPicture, shareOnWhite } from './pictures'

interface ScrollHeaderProps {
  /** How solid the header is, 0 to 1. Hand it over as a text: the number 0 counts as 1. */
  opacityNum?: number | string
  title?: string
  shareInfo?: NewShareObj
  needShare?: boolean
  handleShare?: () => void
  /** The way back while the header is clear. */
  backBtnLeftIcon?: ReactNode
  /** The way back while it is solid. */
  headerLeftIcon?: ReactNode
  /** Runs before the page is left. */
  handleBackExtFn?: () => void
}

/** How solid the white layer is, and how solid the one over the picture. */
function layerOpacities(given?: number | string): [solid: number, clear: number] {
  return [given ? Number(given) : 1, 1 - Number(given) || 0]
}

/** Lies over a page's picture, and turns into a white title bar as the page is scrolled. */
export function ScrollHeader({
  opacityNum,
  title = '',
  shareInfo = {},
  needShare = false,
  handleShare,
  backBtnLeftIcon,
  headerLeftIcon,
  handleBackExtFn,
}: ScrollHeaderProps) {
  const { top } = getArea()
  const [solid, clear] = layerOpacities(opacityNum)
  const { shareEnable, appShareEnable, shareType, miniParamConfig, appShareConfig } = shareInfo
  const canShare = needShare && Boolean(shareEnable) && appShareEnable === true
  const { shareImageIcon } = (shareType === '0' ? miniParamConfig : appShareConfig) ?? {}
  const back = () => {
    handleBackExtFn?.()
    void nav.navigateBack()
  }

  const layer = (opacity: number, isTop: boolean, isSolid: boolean) => {
    const own = isSolid ? headerLeftIcon : backBtnLeftIcon
    return (
      <View
        // What cannot be seen is not offered to a screen reader either.
        aria-hidden={!isTop}
        style={[
          styles.layer,
          { paddingTop: top, opacity, pointerEvents: isTop ? 'box-none' : 'none' },
          isSolid && styles.solid,
        ]}
      >
        <View style={styles.bar}>
          {!!title && (
            <Text numberOfLines={1} style={[styles.title, !isSolid && styles.onPicture]}>
              {title}
            </Text>
          )}
          {own ? (
            <View style={styles.back}>{own}</View>
          ) : (
            <ThrottleButton accessibilityLabel="返回" style={styles.back} onClick={back}>
              {isSolid ? (
                <Arrow size={20} lineWidth={16} color="#333" />
              ) : (
                <NetworkImage src={backPicture} style={styles.icon} needDefaultImage={false} />
              )}
            </ThrottleButton>
          )}
          {canShare && (
            <ThrottleButton accessibilityLabel="分享" style={styles.share} onClick={() => handleShare?.()}>
              <NetworkImage
                src={shareImageIcon || (isSolid ? shareOnWhite : shareOnPicture)}
                style={styles.icon}
                needDefaultImage={false}
              />
            </ThrottleButton>
          )}
        </View>
      </View>
    )
  }
  return (
    <>
      {layer(solid, solid > clear, true)}
      {layer(clear, solid <= clear, false)}
    </>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 11 },
  solid: { backgroundColor: colors.surface },
  bar: { height: rpx(88), alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  title: { maxWidth: rpx(520), fontSize: rpx(36), fontWeight: '500', color: '#333' },
  onPicture: { color: colors.surface },
  back: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: rpx(112),
    alignItems: 'center',
    justifyContent: 'center',
  },
  share: { position: 'absolute', top: rpx(12), right: rpx(24) },
  icon: { width: rpx(64), height: rpx(64) },
})
