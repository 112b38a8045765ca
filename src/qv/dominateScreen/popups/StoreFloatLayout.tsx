import { type Ref, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { distanceText } from '@/platform/geo'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { ChoiceRow } from './ChoiceRow'
import { type ChoiceHandle, ChoiceSheet } from './ChoiceSheet'

interface StoreFloatLayoutProps {
  ref: Ref<ChoiceHandle>
  onChoose(store: StoreRecord): void
}

/** The restaurants around the customer, who knows best in which of them they are. */
export function StoreFloatLayout({ ref, onChoose }: StoreFloatLayoutProps) {
  const { storeInfo, storeList } = useAppSelector((state) => state.dominateScreen)
  const [picked, setPicked] = useState<string>()
  const chosen = storeList.find(({ storecode }) => storecode === picked) ?? storeInfo
  function confirm() {
    if (chosen) onChoose(chosen)
    return true
  }
  return (
    <ChoiceSheet ref={ref} title="选择餐厅" onOpen={() => setPicked(undefined)} onConfirm={confirm}>
      <View role="radiogroup">
        {storeList.map(({ storecode, storename, address, distance }) => (
          <ChoiceRow
            key={storecode}
            isChosen={storecode === chosen?.storecode}
            onPress={() => setPicked(storecode)}
          >
            <View style={styles.words}>
              <Text numberOfLines={1} style={styles.name}>
                {storename}
              </Text>
              <Text numberOfLines={1} style={styles.address}>
                {[distance !== undefined && distanceText(Number(distance)), address]
                  .filter(Boolean)
                  .join(' · ')}
              </Text>
            </View>
          </ChoiceRow>
        ))}
      </View>
    </ChoiceSheet>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1, marginRight: rpx(24) },
  name: { fontSize: rpx(30), fontWeight: '500', color: colors.text },
  address: { marginTop: rpx(8), fontSize: rpx(24), color: colors.textFaint },
})
