import { type Ref, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { dominateScreen } from '@/qv/dominateScreen/state'
import type { RecipientTitle } from '@/qv/dominateScreen/wire'
import { type ChoiceHandle, ChoiceSheet } from './ChoiceSheet'

const { setRecipient, setRecipientTitle } = dominateScreen.actions

interface RecipientFloatLayoutProps {
  ref: Ref<ChoiceHandle>
  titles: RecipientTitle[]
}

/** What the one is called whom the greeting is for. */
export function RecipientFloatLayout({ ref, titles }: RecipientFloatLayoutProps) {
  const [chosen, setChosen] = useState<RecipientTitle>()
  function mark() {
    const { recipient, recipientTitle } = store.getState().dominateScreen
    setChosen(recipient === 'to_other' ? recipientTitle : undefined)
  }
  function confirm() {
    if (!chosen) {
      oru.showToast('请选择称呼')
      return false
    }
    store.dispatch(setRecipient('to_other'))
    store.dispatch(setRecipientTitle(chosen))
    return true
  }
  return (
    <ChoiceSheet ref={ref} title="选择称呼" onOpen={mark} onConfirm={confirm}>
      <View role="radiogroup" style={styles.grid}>
        {titles.map((title) => {
          const isChosen = title.nickName === chosen?.nickName
          return (
            <Pressable
              key={title.nickName}
              role="radio"
              aria-checked={isChosen}
              style={[styles.item, isChosen && styles.chosen]}
              onPress={() => setChosen(title)}
            >
              <Text numberOfLines={1} style={[styles.text, isChosen && styles.chosenText]}>
                {title.nickName}
              </Text>
            </Pressable>
          )
        })}
      </View>
    </ChoiceSheet>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(24) },
  item: {
    width: rpx(216),
    height: rpx(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderColor: 'transparent',
    borderRadius: rpx(12),
    backgroundColor: '#f7f7f7',
  },
  chosen: { borderColor: colors.brand, backgroundColor: colors.brandPale },
  text: { fontSize: rpx(28), color: colors.text },
  chosenText: { color: colors.brand },
})
