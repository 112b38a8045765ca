import { useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { TrackedObject } from '@/common/tracking/tracker'
import { useTransition } from '@/platform/motion'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import { ExView } from '@/qv/common-components/common/tracker/ExView'

interface Completion {
  errCode: 0 | -1
  message: '开启' | '关闭'
}

interface LayerOptions {
  /** "tips" is a sheet at the lower edge, anything else a popup in the middle. */
  type: string
  /** The picture, which also draws the button that leads on. */
  imageUrl: string
  expInfo?: TrackedObject
  /** The customer has pressed the picture's button, or the cross. */
  complete: (completion: Completion) => void
  /** The layer goes without either. */
  onLeft?: () => void
}

interface LayerProps extends LayerOptions {
  closed?: boolean
  onGone?: () => void
}

const DURATION = 300

let current: { overlay: Overlay; options: LayerOptions } | undefined

/** The reminder that lies above all pages: one at a time. */
export const InterconnectionLayer = {
  /** False when another one is open, which then stays. */
  open(options: LayerOptions): boolean {
    if (current) return false
    current = { options, overlay: mountOverlay(<Layer {...options} />) }
    return true
  },
  close() {
    leave()?.onLeft?.()
  },
}

function leave(): LayerOptions | undefined {
  if (!current) return
  const { overlay, options } = current
  current = undefined
  overlay.update(<Layer {...options} closed onGone={overlay.destroy} />)
  return options
}

const complete = (completion: Completion) => leave()?.complete(completion)
const open = () => complete({ errCode: 0, message: '开启' })
const close = () => complete({ errCode: -1, message: '关闭' })

function Layer(props: LayerProps) {
  useBackAction(!props.closed, InterconnectionLayer.close)
  return props.type === 'tips' ? (
    <InterconnectionTipsLayer {...props} />
  ) : (
    <InterconnectionPopupLayer {...props} />
  )
}

const Picture = ({ imageUrl, height }: { imageUrl: string; height: number }) => (
  <NetworkImage
    src={imageUrl}
    mode="widthFix"
    needDefaultImage={false}
    style={styles.picture}
    defaultStyle={[styles.placeholder, { height: rpx(height) }]}
  />
)

function InterconnectionTipsLayer({ imageUrl, expInfo, closed = false, onGone }: LayerProps) {
  const sheet = useRef<View>(null)
  const away = { transform: `translateY(${rpx(800)}px)` }
  useTransition(sheet, { away, duration: DURATION, closed, onGone })
  return (
    <View ref={sheet} {...createPanHandlers()} role="dialog" aria-label="通知提醒" style={styles.sheet}>
      <ExView expInfo={expInfo}>
        <Picture imageUrl={imageUrl} height={440} />
        <Pressable role="button" aria-label="关闭" style={styles.cross} onPress={close}>
          <X size={20} color={colors.textFaint} accessibilityLabel="" />
        </Pressable>
        <Pressable role="button" aria-label="开启通知" style={styles.sheetButton} onPress={open} />
      </ExView>
    </View>
  )
}

function InterconnectionPopupLayer({ imageUrl, expInfo, closed = false, onGone }: LayerProps) {
  const mask = useRef<View>(null)
  const card = useRef<View>(null)
  useTransition(mask, { away: { opacity: 0 }, duration: DURATION, closed })
  useTransition(card, { away: { opacity: 0, transform: 'scale(0)' }, duration: DURATION, closed, onGone })
  return (
    <View {...createPanHandlers()} style={[StyleSheet.absoluteFill, styles.popup]}>
      <View ref={mask} style={[StyleSheet.absoluteFill, styles.mask]} />
      <View ref={card} role="dialog" aria-modal aria-label="通知提醒" style={styles.card}>
        <ExView expInfo={expInfo} style={styles.picture}>
          <Picture imageUrl={imageUrl} height={526} />
          <Pressable role="button" aria-label="开启通知" style={styles.popupButton} onPress={open} />
        </ExView>
        <Pressable role="button" aria-label="关闭" style={styles.round} onPress={close}>
          <X size={20} color={colors.surface} accessibilityLabel="" />
        </Pressable>
      </View>
    </View>
  )
}

const layer = { zIndex: 9990 }

const styles = StyleSheet.create({
  sheet: { ...layer, position: 'absolute', left: 0, right: 0, bottom: 0 },
  popup: { ...layer, alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  card: { width: rpx(494), alignItems: 'center' },
  picture: { width: '100%' },
  placeholder: { backgroundColor: '#f2f2f2' },
  cross: {
    position: 'absolute',
    top: rpx(16),
    right: rpx(16),
    width: rpx(60),
    height: rpx(60),
    alignItems: 'center',
    justifyContent: 'center',
  },
  sheetButton: { position: 'absolute', left: 0, right: 0, bottom: rpx(46), height: rpx(108) },
  popupButton: {
    position: 'absolute',
    alignSelf: 'center',
    bottom: rpx(41),
    width: rpx(366),
    height: rpx(82),
  },
  round: {
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: rpx(15),
    width: rpx(48),
    height: rpx(48),
    borderRadius: rpx(24),
    borderWidth: 1,
    borderColor: colors.surface,
  },
})
