import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { NearestStore } from '@/qv/address/core/wire'
import { ORDINARY, ZAP } from '@/qv/address/popups/addressStores'
import type { StoreTypeChoice } from '@/qv/address/services/popupOpeners'
import type { PopupControls } from '@/qv/ordering-shared/popups/Popup'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import normalStoreBgImg from './pictures/ordinary.svg'
import zapStoreBgImg from './pictures/zap.svg'

const kinds = [
  { storeType: ORDINARY, title: 'Torvanel店', promise: '经典比萨意面，菜单齐全', ground: normalStoreBgImg },
  { storeType: ZAP, title: 'ZAP店', promise: '轻巧小份，一人食更划算', ground: zapStoreBgImg },
]

const needsBooking = ({ bookingExt }: NearestStore) => !bookingExt?.boolImmediate

function termsOf(found: NearestStore): string {
  const when = needsBooking(found) ? '未营业可预约' : found.deliveryTime && `约${found.deliveryTime}分钟送达`
  return [found.store?.storename, when].filter(Boolean).join(' · ')
}

/** Asks which of an address's two stores is to deliver: the ordinary one or the ZAP store. */
export default function StoreTypePicker(
  props: { addressStores?: NearestStore[] } & PopupControls<StoreTypeChoice>,
) {
  const { addressStores = [], onClose } = props
  const confirm = useOneAtATime(props.onConfirm)
  return (
    <>
      <PopupHeader
        title="选择配送餐厅类型"
        subtitle="该地址有两类餐厅可以配送，餐品与价格有所不同"
        onClose={onClose}
      />
      <View style={styles.choices}>
        {kinds.map(({ storeType, title, promise, ground }, index) => {
          const currentStore = addressStores[index]
          if (!currentStore) return null
          return (
            <Pressable
              key={storeType}
              role="button"
              style={styles.choice}
              onPress={() => confirm({ storeType, currentStore, isNeedBooking: needsBooking(currentStore) })}
            >
              <Image source={{ uri: ground }} style={StyleSheet.absoluteFill} />
              <Text style={styles.title}>{title}</Text>
              <Text style={styles.promise}>{promise}</Text>
              <Text numberOfLines={2} style={styles.terms}>
                {termsOf(currentStore)}
              </Text>
            </Pressable>
          )
        })}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  choices: { gap: 12, paddingHorizontal: ypx(16) },
  choice: {
    overflow: 'hidden',
    justifyContent: 'center',
    gap: 4,
    height: 116,
    paddingLeft: ypx(18),
    paddingRight: ypx(110),
    borderRadius: ypx(10),
  },
  title: { fontSize: ypx(19), fontWeight: '700', color: colors.text },
  promise: { fontSize: ypx(13), color: colors.text },
  terms: { fontSize: ypx(12), color: colors.textSoft },
})
