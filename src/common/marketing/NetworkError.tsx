/*
 * Fills a `PictureNote` with an error picture, a message and, if the caller can load again, a
 * retry button. The button goes in as the note's child, so a given `body` replaces it together
 * with the message.
 */
import { StyleSheet, Text } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { Picture } from '@/platform/components/CachedImage'
import noNetwork from '@/platform/navigation/noNetwork.svg'
import { useRetry } from '@/platform/useRetry'
import { PictureNote, type PictureNoteProps } from './PictureNote'

interface NetworkErrorProps extends Pick<PictureNoteProps, 'body' | 'showBtnBack'> {
  /**
   * An empty string counts as missing, here and for `errorDes`, and brings the default back.
   */
  errorImg?: string | Picture
  showRefresh?: boolean
  /** Tries again; without it there is no button. */
  refreshFun?: () => unknown
  errorDes?: string
  /** The colours of the maker's tea shops. */
  isTea?: boolean
  /** Those of its coffee shops. */
  isCoffee?: boolean
}

/** What a campaign's page shows when it could not be loaded. */
export function NetworkError({
  errorImg,
  showRefresh = true,
  refreshFun,
  errorDes,
  isTea = false,
  isCoffee = false,
  ...note
}: NetworkErrorProps) {
  // The hook runs on every render, as React demands, even when no button is drawn; hence the
  // optional call.
  const retry = useRetry(() => refreshFun?.())
  // Colours the button's border and label alike. If both flags are set, `isTea` wins.
  const color = isTea ? '#2f7d5b' : isCoffee ? '#6b4a2f' : colors.brand
  return (
    <PictureNote {...note} picture={errorImg || noNetwork} message={errorDes || '网络出错啦～'}>
      {showRefresh && typeof refreshFun === 'function' && (
        <ThrottleButton style={[styles.retry, { borderColor: color }]} onClick={retry}>
          <Text style={[styles.label, { color }]}>重试</Text>
        </ThrottleButton>
      )}
    </PictureNote>
  )
}

const styles = StyleSheet.create({
  retry: {
    width: rpx(256),
    height: rpx(80),
    marginTop: rpx(48),
    borderWidth: rpx(2),
    borderRadius: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: rpx(32) },
})
