/*
 * Wraps ShareFloatContent in a bottom sheet with its own header, which the owner opens and closes
 * through a ref. PosterAhead stands beside the sheet, not in it, and gets the same content props,
 * so its drawing does not depend on the sheet's children. Taps on the cross and the exposure of
 * the content are tracked with the same kxExt that the share buttons use.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { CanvasPoster } from './CanvasPoster'
import { ShareFloatContent, type ShareFloatContentProps, trackShare } from './ShareFloatContent'
import { usePoster } from './usePoster'

export interface ShareFloatLayoutHandle {
  open(): void
  close(): void
}

interface ShareFloatLayoutProps extends ShareFloatContentProps {
  ref?: Ref<ShareFloatLayoutHandle>
  afterClose?: () => void
  zIndex?: number
  /** More under the ways to share. */
  showFooter?: boolean
  /**
   * Rendered only when showFooter is true as well; given alone it has no effect.
   */
  renderFooter?: () => ReactNode
}

/**
 * Serves as eventId when there is a kxExt and as positionId when there is none, the same split
 * that trackShare makes for taps.
 */
const position = 'sharefloatinglayer_page'

/** Draws the poster while nobody waits for it, so that the sheet mostly opens with it. */
function PosterAhead(props: ShareFloatContentProps) {
  const { canvasConfig, poster } = usePoster(props, { quietly: true })
  // The canvas is needed only until there is a poster; after that nothing is rendered here.
  return poster ? null : <CanvasPoster canvasConfig={canvasConfig} />
}

/** The sheet from which a campaign is shared; its owner opens and closes it by its reference. */
export function ShareFloatLayout({
  ref,
  afterClose,
  zIndex,
  showFooter = false,
  renderFooter,
  ...content
}: ShareFloatLayoutProps) {
  const sheet = useRef<FloatLayout>(null)
  // The handle is made once, which is enough because it reads `sheet.current` at each call. While
  // no sheet is mounted, both calls do nothing.
  useImperativeHandle(
    ref,
    () => ({ open: () => sheet.current?.open(), close: () => sheet.current?.close() }),
    [],
  )
  // kxExt is read from `content` and not taken out of it, because ShareFloatContent needs it too.
  const { kxExt } = content
  // Only the cross comes through here. An owner that calls `close` on the handle closes the sheet
  // without this tracked tap.
  const close = () => {
    trackShare('sharefloatinglayer_close', kxExt)
    sheet.current?.close()
  }
  return (
    <>
      <PosterAhead {...content} />
      <FloatLayout
        ref={sheet}
        scrollY
        headerType="none"
        title="分享给好友"
        hasCloseIcon={false}
        maxRate={0.9}
        zIndex={zIndex}
        style={styles.sheet}
        onClose={afterClose}
        renderHeader={
          <View style={styles.header}>
            <Text style={styles.title}>分享给好友</Text>
            <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={close}>
              <X size={24} color="#333" />
            </ThrottleButton>
          </View>
        }
      >
        <ExView
          expInfo={kxExt ? { eventId: position, params: kxExt } : { positionId: position, id: 'default' }}
        >
          <ShareFloatContent {...content} />
        </ExView>
        {showFooter && renderFooter?.()}
      </FloatLayout>
    </>
  )
}

/**
 * The cross is placed absolutely, so it does not push the title off centre, and it takes the
 * header's full height as its touch area.
 */
const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: '#F5F5F5',
  },
  header: { height: rpx(128), alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: rpx(36), fontWeight: 'bold', color: colors.text },
  close: { position: 'absolute', right: rpx(20), height: '100%', justifyContent: 'center' },
})
