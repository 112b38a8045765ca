/*
 * Lists one button for each configuration of FloatLayout, plus a pair that opens and closes a
 * MiniFloatLayout. The configurations are a table of props keyed by name, and the page mounts a
 * sheet beside each button and opens it through a stored ref. When a sheet closes, its name and
 * the source of the closing are written to the line at the top.
 */
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native'
import { ExButton } from '@/common/base-components/buttons'
import FloatLayout, {
  type FloatLayoutProps,
  MiniFloatLayout,
  type MiniFloatLayoutHandle,
} from '@/common/base-components/mini-float-layout'
import { deviceEvents } from '@/platform/host/bridge'

/** A browser has no keyboard on its screen; the phone would tell this of one. */
const keyboardHeight = 300

/**
 * One sentence repeated 18 times with no space between, long enough to strain both the title and
 * the subtitle.
 */
const long = '活动期间购买指定套餐可获赠小食一份'.repeat(18)
/**
 * The leading number makes each rule a different string, which matters because Rules uses the
 * whole text as its React key.
 */
const rules = Array.from({ length: 24 }, (_, index) => `${index + 1}. 优惠券仅限本人使用，不与其他优惠同享。`)
/**
 * The const assertion keeps 'white' as a literal type instead of widening it to string. The list
 * is shared by two sheets; the one with three buttons spreads it into a new array, leaving this
 * one unchanged.
 */
const buttons = [{ txt: '再想想', type: 'white' as const }, { txt: '立即领取' }]

/**
 * A name here is at once the button's text, the React key, the slot in the ref map and the word in
 * the log. A new entry therefore needs nothing but its props to appear on the page.
 */
const sheets: Record<string, FloatLayoutProps> = {
  标准: { title: '选择取餐时间', children: <ShortText /> },
  大标题: {
    headerType: 'big',
    title: '发票说明',
    subTitle: '电子发票与纸质发票具有同等法律效力',
    children: <ShortText />,
  },
  规则与按钮: { title: '活动规则', scrollY: true, btnList: buttons, children: <Rules /> },
  一个按钮: { headerType: 'big', title: '领取成功', btnList: [{ txt: '知道了' }], children: <ShortText /> },
  三个按钮: { title: '分享', btnList: [...buttons, { txt: '保存到手机相册' }], children: <ShortText /> },
  超长标题: { headerType: 'big', title: long, subTitle: long, children: <ShortText /> },
  超长标准标题: { title: long, scrollY: true, maxRate: 0.9, children: <Rules /> },
  无遮罩: { title: '已选 2 件', showMask: false, children: <ShortText /> },
  从上方: { title: '筛选', direction: 'top', children: <ShortText /> },
  点外不关: { title: '请选择', disableMaskClose: true, children: <ShortText /> },
  输入: { title: '备注', btnList: [{ txt: '保存' }], children: <NoteField /> },
  保留内容: { title: '草稿', closeMode: 'keep', children: <NoteField /> },
}

export default function Sheets() {
  // Kept in a ref because the handles are needed only at the time of a press, and storing them
  // must not cause a render.
  const opened = useRef<Record<string, FloatLayout | null>>({})
  const panel = useRef<MiniFloatLayoutHandle>(null)
  // A close that comes without a source is logged as 返回.
  const [log, setLog] = useState('')
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.list}>
        <Text style={styles.text}>{`最近：${log}`}</Text>
        {Object.entries(sheets).map(([name, props]) => (
          <View key={name} style={styles.half}>
            <ExButton type="white" txt={name} onClick={() => opened.current[name]?.open()} />
            <FloatLayout
              {...props}
              ref={(sheet) => {
                // React passes null when the sheet unmounts, and also between renders because this
                // callback is a new function each time. The optional call in the button covers an
                // empty slot.
                opened.current[name] = sheet
              }}
              onClose={(_event, source) => setLog(`${name} 关闭 ${source ?? '返回'}`)}
            />
          </View>
        ))}
        <ExButton style={styles.half} txt="打开小面板" onClick={() => panel.current?.open()} />
        <ExButton
          style={styles.half}
          txt="关闭小面板"
          onClick={() => panel.current?.close({ duration: 120 })}
        />
      </ScrollView>
      <MiniFloatLayout ref={panel} bezier={[0.2, 0.8, 0.2, 1]} style={styles.panel}>
        <Text style={styles.text}>已为您保留座位 15 分钟</Text>
      </MiniFloatLayout>
    </View>
  )
}

function ShortText() {
  return (
    <View style={styles.body}>
      <Text style={styles.text}>门店营业时间为 10:00 至 22:00，预计 25 分钟后可取餐。</Text>
      <Text style={styles.text}>高峰时段可能稍有延迟，请您谅解。</Text>
    </View>
  )
}

function Rules() {
  return (
    <View style={styles.body}>
      {rules.map((rule) => (
        <Text key={rule} style={styles.text}>
          {rule}
        </Text>
      ))}
    </View>
  )
}

/**
 * Focus announces a keyboard 300 high and blur announces 0, so a sheet that listens can move out
 * of the way and come back. The input has no value prop, so its text lives only in the mounted
 * field and is lost if that field unmounts.
 */
function NoteField() {
  return (
    <View style={styles.body}>
      <TextInput
        accessibilityLabel="备注"
        placeholder="口味、忌口等要求"
        style={styles.field}
        onFocus={() => deviceEvents.emit('keyboardHeightChange', { height: keyboardHeight })}
        onBlur={() => deviceEvents.emit('keyboardHeightChange', { height: 0 })}
      />
      <Text style={styles.text}>最多 50 个字</Text>
    </View>
  )
}

/**
 * A basis of 40% puts two buttons on a row: a third would need 120%. The growth then fills the
 * remaining width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  list: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 12, padding: 16 },
  half: { flexGrow: 1, flexBasis: '40%' },
  text: { width: '100%', fontSize: 14, lineHeight: 22, color: '#333' },
  body: { padding: 16, gap: 8 },
  field: { height: 44, paddingHorizontal: 12, borderRadius: 8, backgroundColor: '#f4f4f4', fontSize: 16 },
  panel: { padding: 20, backgroundColor: '#fff', boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.08)' },
})
