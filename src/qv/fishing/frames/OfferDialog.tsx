import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { Dialog } from './Dialog'

interface OfferDialogProps {
  label: string
  bgImgUrl?: string
  /** At the lower edge. */
  button?: ReactNode
  /** Under the title, which is part of the picture. */
  children?: ReactNode
  onClose(): void
}

/** An offer in the middle of the screen, on the campaign's picture. */
export function OfferDialog({ label, bgImgUrl, button, children, onClose }: OfferDialogProps) {
  return (
    <Dialog label={label} onClose={onClose}>
      <NetworkImage src={bgImgUrl} style={styles.ground} needDefaultImage={false} />
      <View style={styles.content}>{children}</View>
      <View style={styles.button}>{button}</View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(646), height: rpx(720) },
  content: {
    position: 'absolute',
    top: rpx(208),
    width: rpx(646),
    height: rpx(312),
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: rpx(646),
    height: rpx(192),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
