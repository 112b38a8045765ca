/*
 * Frames an offer in the middle of the screen, in an ordinary and in a taller form. Both exported
 * components pass through Frame, which stacks an empty header, the body and a footer with the
 * cross on a Layer. The cross and the Layer's way back share one onClose, and the parent decides
 * what closing means.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Layer } from './Layer'

interface DialogProps {
  label: string
  onClose(): void
  children: ReactNode
}

/**
 * What tells the two forms apart; neither is open to users of the exported components.
 */
interface FrameProps extends DialogProps {
  isSurprise?: boolean
  behind?: ReactNode
}

/**
 * The surprise styles come later in each list and so override the ordinary ones. The close button
 * takes tallFooter as well, which makes it as high as its footer and keeps the cross at the lower
 * end.
 */
function Frame({ label, onClose, children, isSurprise = false, behind }: FrameProps) {
  return (
    <Layer
      label={label}
      away={{ opacity: 0, transform: 'scale(0.8)' }}
      style={styles.main}
      onClose={onClose}
      behind={behind}
    >
      <View style={styles.header} />
      <View style={[styles.body, isSurprise && styles.tallBody]}>{children}</View>
      <View style={[styles.footer, isSurprise && styles.tallFooter]}>
        <Pressable
          role="button"
          aria-label="关闭"
          style={[styles.close, isSurprise && styles.tallFooter]}
          onPress={onClose}
        >
          <View style={[styles.icon, isSurprise && styles.whiteIcon]}>
            <X
              size={rpx(isSurprise ? 22 : 26)}
              color={isSurprise ? '#fff' : '#d8d8d8'}
              lineWidth={10}
              accessibilityLabel=""
            />
          </View>
        </Pressable>
      </View>
    </Layer>
  )
}

/** An offer in the middle of the screen, with its cross below. */
export const Dialog = (props: DialogProps) => <Frame {...props} />

interface DialogSurpriseProps extends DialogProps {
  isShowLottie: boolean
  fireworksUrl?: string
}

/** A taller one, behind which fireworks go up. */
export function DialogSurprise({ isShowLottie, fireworksUrl, ...props }: DialogSurpriseProps) {
  // Needs both the flag and an address. It is hidden from screen readers and lets touches through,
  // being mere decoration.
  const fireworks = isShowLottie && fireworksUrl && (
    <View aria-hidden style={styles.fire}>
      <NetworkImage src={fireworksUrl} mode="aspectFit" style={styles.fireworks} needDefaultImage={false} />
    </View>
  )
  return <Frame {...props} isSurprise behind={fireworks} />
}

/**
 * The empty header is as high as the ordinary footer, so the body stands in the exact middle: 86 +
 * 720 + 86 = 892. The taller form comes to 86 + 858 + 92 = 1036.
 */
const styles = StyleSheet.create({
  main: { width: rpx(654), alignItems: 'center' },
  header: { width: '100%', height: rpx(86) },
  body: { width: rpx(646), height: rpx(720), borderRadius: rpx(32), overflow: 'hidden' },
  tallBody: { height: rpx(858) },
  footer: { width: '100%', height: rpx(86), alignItems: 'center' },
  tallFooter: { height: rpx(92) },
  close: { width: rpx(86), height: rpx(86), alignItems: 'center', justifyContent: 'flex-end' },
  icon: {
    width: rpx(54),
    height: rpx(54),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(3),
    borderRadius: rpx(27),
    borderColor: '#d8d8d8',
  },
  whiteIcon: { width: rpx(46), height: rpx(46), borderColor: colors.surface },
  // Higher than the dialog, as high as most screens.
  fire: {
    position: 'absolute',
    top: rpx(-300),
    bottom: rpx(-300),
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  fireworks: { width: rpx(750), height: '100%', marginBottom: rpx(380) },
})
