import { type Ref, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { dominateScreen } from '@/qv/dominateScreen/state'
import type { Blessing } from '@/qv/dominateScreen/wire'
import { ChoiceRow } from './ChoiceRow'
import { type ChoiceHandle, ChoiceSheet } from './ChoiceSheet'

interface BlessingFloatLayoutProps {
  ref: Ref<ChoiceHandle>
  blessings: Blessing[]
}

export function BlessingFloatLayout({ ref, blessings }: BlessingFloatLayoutProps) {
  const [chosen, setChosen] = useState<Partial<Blessing>>()
  const mark = () => setChosen(store.getState().dominateScreen.bless)
  function confirm() {
    if (chosen?.id) store.dispatch(dominateScreen.actions.setBless(chosen))
    else oru.showToast('请选择祝福语')
    return Boolean(chosen?.id)
  }
  return (
    <ChoiceSheet ref={ref} isTall title="选择祝福语" onOpen={mark} onConfirm={confirm}>
      <View role="radiogroup">
        {blessings.map((blessing) => (
          <ChoiceRow
            key={blessing.id}
            isChosen={blessing.id === chosen?.id}
            onPress={() => setChosen(blessing)}
          >
            <NetworkImage src={blessing.picture} style={styles.picture} />
            <Text numberOfLines={2} style={styles.text}>
              {blessing.text}
            </Text>
          </ChoiceRow>
        ))}
      </View>
    </ChoiceSheet>
  )
}

const styles = StyleSheet.create({
  picture: { width: rpx(100), height: rpx(100), borderRadius: rpx(12) },
  text: { flex: 1, marginHorizontal: rpx(24), fontSize: rpx(28), color: colors.text },
})
