import { type Ref, useImperativeHandle, useRef } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import {
  FadeInOutLayer,
  type FadeInOutLayerHandle,
} from '@/qv/common-components/common/modal-layer/FadeInOutLayer'
import { NOTIFICATION_TYPES } from '@/qv/ordering/core/constants'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { setPacking } from '@/qv/ordering/services/menuMealMethod'
import { packCartAs } from '@/qv/ordering/state/initial/mealMethod'
import { doUpdateMealMethod } from '@/qv/ordering/state/initial/slice'
import { PACK_TYPE } from '@/qv/ordering/wire/codes'
import packed from './packed.svg'
import tray from './tray.svg'

const methods = [
  { packType: PACK_TYPE.AT_COUNTER, title: '店内就餐', picture: tray },
  { packType: PACK_TYPE.PACKED, title: '打包带走', picture: packed },
]

/** Asks a carry-out customer whether the food is to be packed. */
export default function MealMethodLayer({ ref }: { ref?: Ref<Layer> }) {
  const dialog = useRef<FadeInOutLayerHandle>(null)
  const isOpen = useRef(false)

  function close(packType?: string) {
    if (!isOpen.current) return
    isOpen.current = false
    dialog.current?.closeAction()
    if (packType) setPacking(packType, { isFirstShow: false, isUserSelect: true })
    else store.dispatch(doUpdateMealMethod({ isFirstShow: false }))
    // First, for a remembered cart that has waited is made with the choice, and then no other is needed.
    eventCenter.trigger(NOTIFICATION_TYPES.MEAL_METHOD_CLOSE)
    if (packType) store.dispatch(packCartAs(packType))
  }

  useImperativeHandle(ref, () => ({
    openAction() {
      isOpen.current = true
      dialog.current?.openAction()
    },
    closeAction: () => close(),
    isVisible: () => isOpen.current,
  }))

  return (
    <FadeInOutLayer ref={dialog} modalOnRequestClose={() => close()}>
      <View style={styles.frame}>
        <View style={styles.card}>
          <Text style={styles.title}>请选择就餐方式</Text>
          <View style={styles.methods}>
            {methods.map(({ packType, title, picture }) => (
              <Pressable key={packType} role="button" style={styles.method} onPress={() => close(packType)}>
                <Image aria-hidden source={{ uri: picture }} style={styles.picture} />
                <Text style={styles.name}>{title}</Text>
              </Pressable>
            ))}
          </View>
        </View>
        <Pressable role="button" aria-label="关闭" style={styles.close} onPress={() => close()}>
          <QVIcon type="close" size={48} color={colors.textFaint} />
        </Pressable>
      </View>
    </FadeInOutLayer>
  )
}

const styles = StyleSheet.create({
  frame: { width: ypx(295), height: ypx(231), paddingTop: ypx(33) },
  card: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { marginBottom: ypx(12), fontSize: ypx(16), fontWeight: '500', color: colors.text },
  methods: { flexDirection: 'row', gap: ypx(12) },
  method: {
    width: ypx(124),
    height: ypx(124),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(10),
    backgroundColor: '#FFF4EC',
  },
  picture: { width: ypx(76), height: ypx(76) },
  name: { marginTop: ypx(4), fontSize: ypx(15), fontWeight: '500', color: colors.text },
  close: { position: 'absolute', top: ypx(45), right: ypx(12) },
})
