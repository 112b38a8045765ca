import { useEffect, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { elementOf } from '@/platform/element'
import { hostModules } from '@/platform/host/bridge'
import { wantsMotion } from '@/platform/motion'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { onChangePackType } from '@/qv/ordering/ordering/packing'
import counter from '@/qv/ordering/ordering/pictures/counter.svg'
import packed from '@/qv/ordering/ordering/pictures/packed.svg'
import { PACK_TYPE } from '@/qv/ordering/wire/codes'

const packTypes = [
  { value: PACK_TYPE.PACKED, title: '打包带走', note: '装袋后取走', picture: packed },
  { value: PACK_TYPE.AT_COUNTER, title: '店内就餐', note: '柜台取餐', picture: counter },
]

/** Packing costs, so the choice makes itself felt once, when the page opens. */
function useAttention(packType: string) {
  const list = useRef<View>(null)
  const [vibrates] = useState(packType !== PACK_TYPE.AT_COUNTER)
  useEffect(() => {
    if (vibrates) hostModules.VibrationService?.vibrate().catch(console.warn)
    if (!wantsMotion()) return
    const translate = ['0', '-5px', '5px', '-3px', '3px', '0']
    const shake = elementOf(list.current)?.animate?.({ translate }, { delay: 400, duration: 450 })
    return () => shake?.cancel()
  }, [vibrates])
  return list
}

export function PackTypeList({ packType }: { packType: string }) {
  const list = useAttention(packType)
  const choose = useOneAtATime(onChangePackType)
  return (
    <View ref={list} role="radiogroup" aria-label="就餐方式" style={[look.row, styles.list]}>
      {packTypes.map(({ value, title, note, picture }) => (
        <Pressable
          key={value}
          role="radio"
          aria-label={title}
          aria-checked={value === packType}
          style={[look.row, styles.choice, value === packType && styles.chosen]}
          onPress={() => choose(value)}
        >
          <Image source={{ uri: picture }} style={styles.picture} />
          <View>
            <Text style={[look.title, value === packType && styles.chosenTitle]}>{title}</Text>
            <Text style={styles.note}>{note}</Text>
          </View>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: {
    alignSelf: 'center',
    justifyContent: 'center',
    gap: rpx(20),
    width: rpx(686),
    paddingHorizontal: rpx(24),
    paddingBottom: rpx(28),
    backgroundColor: colors.surface,
  },
  choice: {
    flex: 1,
    justifyContent: 'center',
    gap: rpx(16),
    height: rpx(112),
    borderWidth: 1,
    borderColor: '#E5E5E5',
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  chosen: { borderColor: colors.kitRed, backgroundColor: '#FFF6F4' },
  chosenTitle: { color: colors.kitRed },
  picture: { width: rpx(64), height: rpx(64) },
  note: { fontSize: rpx(22), color: ink.hint },
})
