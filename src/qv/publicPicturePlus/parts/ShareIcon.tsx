/*
 * Puts a share button into the top right corner of its parent and passes the tap to the caller's
 * handler, if there is one.
 */
import { StyleSheet } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { shareOnPicture } from '@/common/marketing/pictures'

/** The way to share in the pictures' corner, for a page without a header. */
export function ShareIcon({ openShareComponent }: { openShareComponent?: () => void }) {
  return (
    <ThrottleButton accessibilityLabel="分享" style={styles.corner} onClick={() => openShareComponent?.()}>
      <NetworkImage src={shareOnPicture} needDefaultImage={false} style={styles.icon} />
    </ThrottleButton>
  )
}

/**
 * The zIndex lifts the button above the pictures beside it, so it gets the tap even where a hot
 * area lies beneath.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: ypx(10), right: ypx(10), zIndex: 99 },
  icon: { width: ypx(32), height: ypx(32) },
})
