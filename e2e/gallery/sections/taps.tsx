/*
 * Lays out small and crowded tap targets and keeps a log of which of them took a tap. A press
 * appends its name to `taps`, and the status line prints the names in order, so a tap that reached
 * two targets or the wrong one can be read from the page. The wide buttons also open something
 * after they have logged: a wrapper shown by state, a platform modal, and a sliding layer opened
 * through its ref.
 */
import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { colors } from '@/common/base-core/theme'
import { showModal } from '@/platform/feedback'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'

/** Small buttons close to each other, and layers that open and close under the finger. */
export default function Taps() {
  const [taps, setTaps] = useState<string[]>([])
  const [isAsked, setAsked] = useState(false)
  const sheet = useRef<SlideUpLayerHandle>(null)
  // The updater form keeps both names when two presses come before the next render; reading `taps`
  // directly would lose the first.
  const tap = (name: string) => setTaps((before) => [...before, name])

  // There is no text inside, so the label is the button's sole name. One of these sits within the
  // pressable card, where the log tells whether the button, the card or both answered.
  const small = (name: string) => (
    <Pressable key={name} role="button" aria-label={name} style={styles.small} onPress={() => tap(name)} />
  )
  // The name is logged before `open` runs, so the tap is on record whatever the layer does.
  const wide = (name: string, open: () => void) => (
    <Pressable
      role="button"
      style={styles.wide}
      onPress={() => {
        tap(name)
        open()
      }}
    >
      <Text>{name}</Text>
    </Pressable>
  )
  return (
    <View style={styles.page}>
      <Text role="status">{taps.join(' ')}</Text>
      <Pressable role="link" aria-label="卡片" style={styles.card} onPress={() => tap('卡片')}>
        {small('关闭')}
      </Pressable>
      <ScrollView horizontal style={styles.row} contentContainerStyle={styles.cells}>
        {['减少', '增加'].map(small)}
      </ScrollView>
      <View style={styles.middle}>
        {wide('提问', () => setAsked(true))}
        {wide('询问', () => showModal({ content: '确定要退出登录吗？', showCancel: false }))}
        {wide('怎么走', () => sheet.current?.openAction())}
      </View>
      {isAsked && (
        <ModalWrapper>
          <View style={styles.dialog}>{wide('确定', () => setAsked(false))}</View>
        </ModalWrapper>
      )}
      <SlideUpLayer ref={sheet}>
        <View style={styles.sheet}>
          <Text>高德地图</Text>
        </View>
      </SlideUpLayer>
    </View>
  )
}

/**
 * `middle` is positioned absolutely, so the wide buttons keep their place however long the status
 * line grows. The gap in `cells` leaves 4 points between buttons 16 points wide.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: 24, gap: 24 },
  card: { height: 80, padding: 24, backgroundColor: colors.page },
  small: { width: 16, height: 16, borderRadius: 8, backgroundColor: colors.brand },
  row: { flexGrow: 0 },
  cells: { gap: 4 },
  middle: { position: 'absolute', top: 312, left: 24, right: 24, gap: 40 },
  wide: { height: 44, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.brandPale },
  dialog: { width: 300, height: 400, justifyContent: 'center', backgroundColor: colors.surface },
  sheet: { height: 200, padding: 24, backgroundColor: colors.surface },
})
