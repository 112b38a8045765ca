/*
 * Shows a bottom sheet in which the customer picks a store or one of its sub-stores and confirms.
 * The place state starts as the store and is changed by SubStores; hours, prompts and the tip
 * follow it, while name, address and distance stay those of the store. The way back, the dim area
 * and the cross share one close function, which slides the sheet out. Confirming only reports the
 * place and leaves the closing to the parent.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { systemInfo, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { distanceOf, hoursOf, promptsOf } from '@/common/storesModules/card/storeTexts'
import { Icon } from '@/common/storesModules/components/Icon'
import { envUtils } from '@/common/storesModules/utils/envUtils'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { PopSlideAnimator } from './PopSlideAnimator'
import { StoreConfirmButton } from './StoreConfirmButton'
import { StoreModalWrapper } from './StoreModalWrapper'
import { SubStores } from './SubStores'

interface StorePickerProps {
  store: StoreRecord
  /**
   * Gets the place chosen last, which may be a sub-store rather than the store that the sheet was
   * opened for.
   */
  onConfirm(place: StoreRecord): unknown
  onClose(): void
}

/** The sheet that rises for a chosen store. */
export default function StorePicker({ store, onConfirm, onClose }: StorePickerProps) {
  // The initializer function runs once, so the same animator serves every render of this sheet.
  const [animator] = useState(() => new PopSlideAnimator())
  useEffect(() => animator.in('pop'), [animator])
  // store is read at mounting only, so another store needs a fresh mount. StorePopups sees to
  // that: closing clears selectedStore, which unmounts the sheet.
  const [place, setPlace] = useState(store)
  // onClose goes to the animator instead of being called here, since the parent unmounts the sheet
  // on it and would cut the slide short.
  const close = () => animator.out('pop', {}, onClose)
  // A store with two sub-stores offers three places, itself first; without subStores it is the
  // only one. Empty hours or prompts are filtered out before joining, so they leave no stray
  // comma.
  return (
    <StoreModalWrapper style={styles.wrapper} onBack={close}>
      <Pressable tabIndex={-1} style={styles.above} onPress={close} />
      <Animated.View style={[styles.sheet, animator.style()]}>
        <View style={styles.row}>
          <StoreIcon type="store" size={36} color={colors.brand} />
          <View style={styles.texts}>
            <Text role="heading" style={styles.name}>
              {store.storename}
            </Text>
            <Text style={styles.address}>{store.address}</Text>
          </View>
        </View>
        <View style={styles.row}>
          <StoreIcon type="info" size={12} color={colors.textFaint} />
          <Text style={styles.prompt}>
            {[hoursOf(place), ...promptsOf(place)].filter(Boolean).join('，')}
          </Text>
          <Text style={styles.distance}>{distanceOf(store)}</Text>
        </View>
        <ScrollView>
          <SubStores places={[store, ...(store.subStores ?? [])]} chosen={place} onChoose={setPlace} />
        </ScrollView>
        <View style={styles.tip}>
          <StoreIcon type="info" size={16} color="#fc9030" />
          <Text style={styles.tipText}>
            {storesHelper.isClosed(place, { stType: 0 })
              ? '餐厅当前未营业，可预约稍后取餐'
              : '外带自取，请确认餐厅后再下单'}
          </Text>
        </View>
        <StoreConfirmButton showPackTypes onSelected={() => onConfirm(place)} />
        <Pressable role="button" aria-label="关闭" style={styles.close} onPress={close}>
          <Icon type="close" size={14} />
        </Pressable>
      </Animated.View>
    </StoreModalWrapper>
  )
}

/**
 * above takes the height that the sheet leaves free, which holds the sheet at the bottom.
 */
const styles = StyleSheet.create({
  wrapper: { alignItems: 'stretch', paddingTop: systemInfo.statusBarHeight },
  above: { flex: 1 },
  sheet: {
    minHeight: ypx(421),
    maxHeight: '100%',
    gap: ypx(16),
    padding: ypx(24),
    paddingBottom: ypx(16) + envUtils.bottomSafeAreaHeight(),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(8) },
  texts: { flex: 1, gap: ypx(4), marginRight: ypx(20) },
  name: { fontSize: ypx(18), fontWeight: '500', color: '#333' },
  address: { fontSize: ypx(12), color: '#aaa' },
  prompt: { flex: 1, fontSize: ypx(10), color: colors.textFaint },
  distance: { minWidth: ypx(60), fontSize: ypx(14), lineHeight: ypx(20), color: '#333', textAlign: 'right' },
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(4),
    height: ypx(32),
    borderRadius: ypx(16),
    backgroundColor: '#fff1cd',
  },
  tipText: { fontSize: ypx(12), color: '#fc9030' },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: ypx(44),
    height: ypx(44),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
