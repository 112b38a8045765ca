/*
 * Lays out a centred column of picture and words, with an optional back button. The caller
 * supplies either a `body` or a message with children under it; the body wins when both are there.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { Picture } from '@/platform/components/CachedImage'
import { BtnBack } from './BtnBack'
import { backPicture } from './pictures'

export interface PictureNoteProps {
  picture: string | Picture
  message: string
  /** In place of the message and what stands under it. */
  body?: ReactNode
  showBtnBack?: boolean
  /**
   * Used only together with `showBtnBack`; otherwise no back button is drawn.
   */
  backIcon?: string | Picture
  children?: ReactNode
}

/** A picture with a few words under it, where a page has nothing else to show. */
export function PictureNote({ picture, message, body, showBtnBack, backIcon, children }: PictureNoteProps) {
  // A string as `body` has to be wrapped, since React Native allows bare text only inside `Text`;
  // other nodes are drawn as they come. An empty string counts as no body, so the message and the
  // children appear.
  return (
    <View style={styles.page}>
      {showBtnBack && <BtnBack backIcon={backIcon || backPicture} backIconWidth={64} />}
      <NetworkImage src={picture} style={styles.picture} needDefaultImage={false} />
      {typeof body === 'string' && body ? <Text style={styles.body}>{body}</Text> : body}
      {!body && (
        <>
          <Text style={styles.message}>{message}</Text>
          {children}
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { width: '100%', alignItems: 'center' },
  picture: { width: rpx(456), height: rpx(404), marginTop: rpx(184) },
  body: { paddingHorizontal: rpx(48), fontSize: rpx(32), color: colors.text, textAlign: 'center' },
  message: {
    paddingHorizontal: rpx(48),
    fontSize: rpx(32),
    lineHeight: rpx(48),
    color: colors.textFaint,
    textAlign: 'center',
  },
})
