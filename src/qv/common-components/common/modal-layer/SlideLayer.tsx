import { type ComponentProps, type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { AppearanceFullScreen } from '@/qv/common-components/common/AppearanceFullScreen'
import { calculate_appearance_config } from '@/qv/common-components/common/appearanceConfig'
import { SlideUpLayer, type SlideUpLayerHandle } from './SlideUpLayer'

export interface SlideLayerHandle {
  /** Content that is given here takes the place of the children, also the next times. */
  openAction(contentView?: ReactNode): void
  closeAction(): void
  /** On: the page behind the layer is as bright as it is. */
  setHideLayer(flag: boolean): void
  isLayerVisible(): boolean
}

interface SlideLayerProps extends Omit<ComponentProps<typeof SlideUpLayer>, 'ref'> {
  ref?: Ref<SlideLayerHandle>
  /** The skin that stands on the upper edge, and where it may be shown. */
  id?: string
  support_point_id?: string
  scene?: string
  pop_top_style?: StyleProp<ViewStyle>
  /** The skin that covers the screen for a moment when the layer first opens; it needs all three. */
  full_id?: string
  full_support_point_id?: string
  full_scene?: string
}

/** The bottom sheet of the ordering screens, with the skins that the content configuration gives it. */
export function SlideLayer({
  ref,
  id,
  support_point_id,
  scene,
  pop_top_style,
  full_id,
  full_support_point_id,
  full_scene,
  children,
  ...layerProps
}: SlideLayerProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  const [hasOpened, setHasOpened] = useState(false)
  const [contentView, setContentView] = useState<ReactNode>()

  useImperativeHandle(
    ref,
    () => ({
      openAction(content) {
        setHasOpened(true)
        if (content) setContentView(content)
        layer.current?.openAction()
      },
      closeAction: () => layer.current?.closeAction(),
      setHideLayer: (flag) => layer.current?._setBackgroundTransparent(flag),
      isLayerVisible: () => layer.current?.isLayerVisible() ?? false,
    }),
    [],
  )

  const [picture] = id ? calculate_appearance_config({ ids: [{ id, support_point_id, scene }] }) : []
  return (
    <>
      {hasOpened && full_id && full_support_point_id && full_scene && (
        <AppearanceFullScreen id={full_id} support_point_id={full_support_point_id} scene={full_scene} />
      )}
      <SlideUpLayer {...layerProps} ref={layer}>
        {picture && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="关闭"
            style={[styles.topPicture, pop_top_style]}
            onPress={() => layer.current?.closeAction()}
          >
            <NetworkImage src={picture} mode="widthFix" needDefaultImage={false} style={styles.wide} />
          </Pressable>
        )}
        {contentView ?? children}
      </SlideUpLayer>
    </>
  )
}

const styles = StyleSheet.create({
  topPicture: { width: '100%' },
  wide: { width: '100%' },
})
