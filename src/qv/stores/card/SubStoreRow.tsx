import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { storeTypeTagCodes } from '@/qv/stores/core/constants'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { storeLook } from './storeLook'

interface SubStoreRowProps {
  store: StoreRecord
  selectedCode?: string
  onSelect(storeCode: string): void
}

/** Where in a store the food is fetched. */
export function SubStoreRow({ store, selectedCode, onSelect }: SubStoreRowProps) {
  const isDessert = storeTypeTagCodes[storesUtils.findPickupStore(store, selectedCode)?.typeCode ?? '']
  return (
    <View style={styles.block}>
      <View role="radiogroup" style={styles.row}>
        <Text style={styles.caption}>取餐点</Text>
        {[store, ...(store.subStores ?? [])].map((place) => {
          const { color, tint } = storeLook(place)
          const isSelected = place.storecode === selectedCode
          const disabled = storesUtils.isDisabled(place)
          return (
            <Pressable
              key={place.storecode}
              role="radio"
              aria-checked={isSelected}
              disabled={disabled}
              style={[styles.button, isSelected && { borderColor: color, backgroundColor: tint }]}
              onPress={() => onSelect(place.storecode)}
            >
              <Text
                numberOfLines={1}
                style={[
                  styles.title,
                  isSelected && { color, fontWeight: '600' },
                  disabled && styles.disabled,
                ]}
              >
                {place === store ? '餐厅柜台' : place.storename}
              </Text>
            </Pressable>
          )
        })}
      </View>
      {isDessert && <Text style={styles.tip}>请到甜品站窗口取餐</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    gap: ypx(6),
    marginTop: ypx(10),
    paddingTop: ypx(10),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(8) },
  caption: { flexShrink: 0, fontSize: ypx(12), color: colors.textSoft },
  button: {
    flexShrink: 1,
    paddingHorizontal: ypx(10),
    paddingVertical: ypx(5),
    borderRadius: ypx(5),
    borderWidth: 1,
    borderColor: '#e3e3e3',
  },
  title: { fontSize: ypx(12), color: colors.text },
  disabled: { color: '#ccc' },
  tip: {
    alignSelf: 'center',
    paddingHorizontal: ypx(8),
    paddingVertical: ypx(4),
    borderRadius: ypx(4),
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
    fontSize: ypx(11),
    color: colors.surface,
  },
})
