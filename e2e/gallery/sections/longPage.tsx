/*
 * Puts a sheet and a confirm dialog over a list of two hundred rows, all mounted at once in a
 * plain `ScrollView`. The sheet is opened through its ref, the dialog through `layoutService`, and
 * the first button has no handler, which gives a press to compare with.
 */
import { useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ExButton } from '@/common/base-components/buttons'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { layoutService } from '@/common/base-core/layoutService'

/**
 * Texts run from 第 1 行 to 第 200 行. No two are alike, which lets them serve as keys in the list and
 * again in the sheet, which takes the first 20.
 */
const rows = Array.from({ length: 200 }, (_, index) => `第 ${index + 1} 行`)

/** A page with much on it, to see what opening something over it costs. */
export default function LongPage() {
  // Empty until the sheet has mounted, hence the optional call in the button. Opening through the
  // ref sets no state in this component, so the press itself does not render the rows again.
  const sheet = useRef<FloatLayout>(null)
  return (
    <View style={styles.page}>
      <View style={styles.buttons}>
        <ExButton type="white" txt="不打开" />
        <ExButton type="white" txt="面板" onClick={() => sheet.current?.open()} />
        <ExButton
          type="white"
          txt="对话框"
          onClick={() => void layoutService.confirm({ title: '清空购物车', content: '确定要清空吗？' })}
        />
      </View>
      <ScrollView>
        {rows.map((row) => (
          <View key={row} style={styles.row}>
            <Text style={styles.text}>{row}</Text>
            <Text style={styles.text}>¥19.90</Text>
          </View>
        ))}
      </ScrollView>
      <FloatLayout ref={sheet} title="活动规则" scrollY btnList={[{ txt: '知道了' }]}>
        {rows.slice(0, 20).map((row) => (
          <Text key={row} style={styles.row}>
            {row}
          </Text>
        ))}
      </FloatLayout>
      <Confirm />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  buttons: { flexDirection: 'row', justifyContent: 'space-around', padding: 12 },
  row: { flexDirection: 'row', justifyContent: 'space-between', padding: 16 },
  text: { fontSize: 16, color: '#333' },
})
