import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { FloatLayerBase } from '@/common/base-components/FloatLayerBase'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx, screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { reasonOf } from './hostShares'
import { type CompleteButton, filterButtons, getDefaultButtons, type ShareButton } from './shareService'

interface ShareOptions {
  /** An address, or the data of a picture. */
  shareImg: string
  /** Only their ratio counts. */
  imageWidth?: number
  imageHeight?: number
  buttons?: ShareButton[]
  /** The empty strip under the cancel row, in points. */
  displayHeight?: number
  overlayOpacity?: number
  /** Of each button, in design units. */
  iconWidth?: number
  onClose?: () => void
}

/** The largest size of the picture's ratio beside the buttons; none while the ratio is not known. */
export function fittedSize(imageWidth: number, imageHeight: number, box: { width: number; height: number }) {
  if (!imageWidth || !imageHeight) return { width: 0, height: 0 }
  const scale = Math.min(box.width / imageWidth, box.height / imageHeight)
  return { width: imageWidth * scale, height: imageHeight * scale }
}

function ShareImagePanel({ close, ...options }: ShareOptions & { close: () => void }) {
  const { shareImg, imageWidth, imageHeight, overlayOpacity = 0.65, iconWidth = 210 } = options
  const { buttons = getDefaultButtons(), displayHeight = rpx(68) } = options
  // A picture whose size nobody has told says it itself.
  const [measured, setMeasured] = useState({ width: 0, height: 0 })
  const box = { width: screen.width - rpx(128), height: screen.height - rpx(476) }
  const { width, height } = imageWidth && imageHeight ? { width: imageWidth, height: imageHeight } : measured
  const size = fittedSize(width, height, box)
  useBackAction(true, close)

  const share = useOneAtATime(async ({ onSuccess, onFail, ...button }: CompleteButton) => {
    tracker.onClickEvent(button.kxEvent, button.kxExt ?? {})
    try {
      await button.onClick({ ...button, imgUrl: shareImg })
    } catch (error) {
      console.warn('This could not be shared.', error)
      return onFail ? onFail() : layoutService.toast(reasonOf(error) ?? '操作失败！')
    }
    if (onSuccess) onSuccess()
    else layoutService.toast('操作成功！')
  })

  return (
    <View
      {...createPanHandlers()}
      role="dialog"
      aria-label="分享"
      style={[StyleSheet.absoluteFill, styles.layer]}
    >
      <Pressable
        aria-hidden
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.mask, { opacity: overlayOpacity }]}
        onPress={close}
      />
      <View style={styles.room}>
        <NetworkImage
          src={shareImg}
          accessibilityLabel="要分享的图片"
          needDefaultImage={false}
          style={size}
          onLoad={({ detail }) => setMeasured(detail)}
        />
      </View>
      <View style={styles.sheet}>
        <View style={styles.buttons}>
          {filterButtons(buttons).map((button) => (
            <ExView
              key={button.type}
              expInfo={{ eventId: button.kxEvent, params: button.kxExt }}
              style={{ width: rpx(iconWidth) }}
            >
              <ThrottleButton
                throttleName="debounce"
                wait={500}
                style={styles.button}
                onClick={() => share(button)}
              >
                <NetworkImage
                  src={button.icon}
                  needDefaultImage={false}
                  style={{ width: ypx(45), height: ypx(45) }}
                />
                <Text style={styles.name}>{button.name}</Text>
              </ThrottleButton>
            </ExView>
          ))}
        </View>
        <ThrottleButton style={styles.cancel} onClick={close}>
          <Text style={styles.cancelText}>取消</Text>
        </ThrottleButton>
        <View style={{ height: displayHeight }} />
      </View>
    </View>
  )
}

/** The panel that shows a picture with the ways to share it. */
export class ShareClass extends FloatLayerBase<ShareOptions> {
  private readonly leave = () => {
    this.close()
    this.options.onClose?.()
  }

  renderChild() {
    return <ShareImagePanel {...this.options} close={this.leave} />
  }
}

const styles = StyleSheet.create({
  layer: { zIndex: 999 },
  mask: { backgroundColor: '#000' },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: ypx(8),
    borderTopRightRadius: ypx(8),
    backgroundColor: colors.surface,
  },
  buttons: {
    height: ypx(100),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f7f7f7',
  },
  button: { alignItems: 'center', gap: ypx(6) },
  name: { fontSize: ypx(12), color: colors.text },
  cancel: { height: ypx(40), alignItems: 'center', justifyContent: 'center' },
  cancelText: { fontSize: ypx(14), color: colors.text },
})
