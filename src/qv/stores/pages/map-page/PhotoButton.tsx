import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { FixedHeightImage } from './FixedHeightImage'

/** Leads to the photos by which a store's door is found, where it has some. */
export function PhotoButton({ currentStore }: { currentStore?: StoreRecord }) {
  const viewer = useRef<SlideUpLayerHandle>(null)
  const photos = currentStore?.storePic?.storeEnvirPic
  if (!currentStore || !photos?.length) return null
  return (
    <>
      <Pressable role="button" style={styles.pill} onPress={() => viewer.current?.openAction()}>
        <StoreIcon type="info" size={14} color={colors.surface} />
        <Text style={styles.caption}>查看餐厅周围环境照片</Text>
      </Pressable>
      <SlideUpLayer ref={viewer}>
        <View style={styles.sheet}>
          <PopupHeader
            title={currentStore.storename}
            subtitle={currentStore.address}
            onClose={() => viewer.current?.closeAction()}
          />
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.photos}>
            {photos.map(({ url, title }) => (
              <View key={url} role="img" aria-label={title}>
                <FixedHeightImage source={{ uri: url }} fixedHeight={ypx(170)} style={styles.photo} />
                <Text style={styles.title}>{title}</Text>
              </View>
            ))}
          </ScrollView>
        </View>
      </SlideUpLayer>
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    left: ypx(12),
    bottom: ypx(24),
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(4),
    height: ypx(28),
    paddingHorizontal: ypx(10),
    borderRadius: ypx(14),
    backgroundColor: colors.mask,
  },
  caption: { fontSize: ypx(12), color: colors.surface },
  sheet: {
    paddingBottom: ypx(44),
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: colors.surface,
  },
  photos: { gap: ypx(10), paddingHorizontal: ypx(16) },
  photo: { borderRadius: ypx(8) },
  title: { marginTop: ypx(6), fontSize: ypx(12), color: colors.textSoft },
})
