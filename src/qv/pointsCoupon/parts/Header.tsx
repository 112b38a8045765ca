/*
 * Lays a title bar over the page, with a back button on the left, the title between and a share
 * button on the right when a handler is given. It takes no room in the layout, so the content
 * below has to leave space for it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { usePageCount } from '@/common/marketing/BtnBack'
import { backPicture, homePicture, shareOnPicture } from '@/common/marketing/pictures'

interface HeaderProps {
  title?: string
  /** Without it there is nothing to share. */
  onShare?: () => void
}

/** Lies clear over the top of the page. */
export function Header({ title, onShare }: HeaderProps) {
  // Position and height are asked for at render time, so they are set inline and not in the style
  // sheet.
  const { top, titleBarHeight } = getArea()
  // Only the picture and the label depend on this; a tap calls `navigateBack` in both cases.
  const leadsHome = usePageCount() === 1
  return (
    <View style={[styles.header, { top, height: titleBarHeight }]}>
      <ThrottleButton
        accessibilityLabel={leadsHome ? '回到首页' : '返回'}
        style={styles.back}
        onClick={() => nav.navigateBack()}
      >
        <NetworkImage
          src={leadsHome ? homePicture : backPicture}
          needDefaultImage={false}
          style={styles.icon}
        />
      </ThrottleButton>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {onShare ? (
        <ThrottleButton accessibilityLabel="分享" style={styles.share} onClick={onShare}>
          <NetworkImage src={shareOnPicture} needDefaultImage={false} style={styles.icon} />
        </ThrottleButton>
      ) : (
        <View style={styles.spacer} />
      )}
    </View>
  )
}

/**
 * `box-none` lets touches that miss the bar's children reach the page below. The spacer is 44
 * wide, the 32 of an icon plus its margin of 12, so the title keeps its place without a share
 * button.
 */
const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 2,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  back: { marginLeft: ypx(12) },
  share: { marginRight: ypx(12) },
  icon: { width: ypx(32), height: ypx(32) },
  title: { flexShrink: 1, color: '#000', fontSize: ypx(18), lineHeight: ypx(25), fontWeight: '500' },
  spacer: { width: ypx(44), height: ypx(32) },
})
