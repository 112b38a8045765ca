import { useState } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { withoutFocusRing } from '@/platform/focus'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { hasWish, REMARK_EVENT, readRemarkConfig, withoutWish, withWish } from './remarkText'

export default function OrderRemarkPage() {
  const params = usePage()?.options
  const [{ hiddenRemark, maxLength, tags }] = useState(() => readRemarkConfig(params?.jsonOrderRemarkConfig))
  const [remark, setRemark] = useState(String(params?.remark ?? ''))

  function toggle(tag: string) {
    if (hasWish(remark, tag)) return setRemark(withoutWish(remark, tag))
    const longer = withWish(remark, tag)
    if (longer.length > maxLength) toastInMiddle(`最多输入${maxLength}个字`)
    else setRemark(longer)
  }

  const finish = useOneAtATime(() => {
    eventCenter.trigger(REMARK_EVENT, remark.trim())
    return nav.navigateBack()
  })
  // Whoever goes back has written it all the same, and sees it in its row.
  useBackAction(true, finish)

  return (
    <BasePage
      title="订单备注"
      onLeftClick={finish}
      backgroundColor={colors.surface}
      keyboardShouldPersistTaps="handled"
    >
      <View style={styles.content}>
        <View style={styles.box}>
          <TextInput
            multiline
            aria-label="备注内容"
            value={remark}
            maxLength={maxLength}
            placeholder={hiddenRemark}
            placeholderTextColor={colors.textFaint}
            onChangeText={setRemark}
            style={styles.input}
          />
          <Text style={styles.counter}>
            {remark.length}/{maxLength}
          </Text>
        </View>
        <View style={styles.tags}>
          {tags.map((tag) => (
            <Tag key={tag} text={tag} isChosen={hasWish(remark, tag)} onPress={() => toggle(tag)} />
          ))}
        </View>
        <QVButton
          title="完成"
          style={[look.wideButton, styles.finish, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
          onClick={finish}
        />
      </View>
    </BasePage>
  )
}

function Tag({ text, isChosen, onPress }: { text: string; isChosen: boolean; onPress(): void }) {
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChosen}
      style={[styles.tag, isChosen && styles.chosenTag]}
      onPress={onPress}
    >
      <Text style={[styles.tagText, isChosen && styles.chosenText]}>{text}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  content: { padding: rpx(24) },
  box: {
    height: rpx(224),
    borderWidth: 0.5,
    borderColor: '#E5E5E5',
    borderRadius: rpx(16),
    backgroundColor: '#F3F3F3',
  },
  input: {
    width: '100%',
    height: '90%',
    padding: rpx(24),
    fontSize: rpx(28),
    lineHeight: rpx(40),
    color: '#333',
    ...withoutFocusRing,
  },
  counter: {
    position: 'absolute',
    right: rpx(24),
    bottom: rpx(24),
    fontSize: rpx(20),
    lineHeight: rpx(24),
    color: ink.hint,
  },
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: rpx(16), rowGap: rpx(20), marginTop: rpx(24) },
  tag: {
    justifyContent: 'center',
    minHeight: rpx(60),
    paddingHorizontal: rpx(28),
    borderWidth: 1,
    borderColor: '#F4F4F4',
    borderRadius: rpx(60),
    backgroundColor: colors.page,
  },
  chosenTag: { borderColor: colors.kitRed, backgroundColor: colors.brandPale },
  tagText: { fontSize: rpx(28), color: ink.hint },
  chosenText: { color: colors.kitRed },
  finish: { marginTop: rpx(64) },
})
