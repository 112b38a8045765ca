/*
 * Shows the float layers of the kit one at a time, each behind a button. A single string, `open`,
 * holds the label of the layer that is showing, so opening one closes whichever was open before.
 * The sliding layers and the masks stay mounted and are told through a flag, while the reading
 * panel is mounted only for as long as it is open. Layers report back through `close`, which also
 * writes the line of text at the top.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ExButton } from '@/common/base-components/buttons'
import { FloatContentView } from '@/common/float-layout-content/FloatContentView'
import { FloatLayerMask } from '@/common/float-layout-content/FloatLayerMask'
import { FloatLayoutContent } from '@/common/float-layout-content/FloatLayoutContent'
import { SlideFloatLayer } from '@/common/float-layout-content/SlideFloatLayer'

/**
 * The labels serve as button text, React key and value of `open`, so they must differ from the
 * five names added in the button list. `as const` keeps the positions as literal types instead of
 * plain strings.
 */
const edges = { 从下方: 'bottom', 从上方: 'top', 从左侧: 'left', 从右侧: 'right' } as const
const terms = '本券可在全国参与活动的门店使用，外送订单需满足起送金额。每笔订单限用一张，不找零、不兑现。'

export default function Layers() {
  const [open, setOpen] = useState('')
  const [log, setLog] = useState('')
  // Takes the name during render and gives back the handler. The button's own toggle changes
  // `open` without coming through here, so the log speaks only of closings that a layer asked for.
  const close = (name: string) => () => {
    setLog(`${name}已关闭`)
    setOpen('')
  }
  return (
    <View style={styles.page}>
      <Text style={styles.text}>{log}</Text>
      {[...Object.keys(edges), '长内容', '无遮罩', '单独遮罩', '页内遮罩', '阅读面板'].map((name) => (
        <ExButton key={name} type="white" txt={name} onClick={() => setOpen(open === name ? '' : name)} />
      ))}
      {Object.entries(edges).map(([name, position]) => (
        <SlideFloatLayer key={name} isOpened={open === name} position={position} onClose={close(name)}>
          <View style={styles.content}>
            <FloatContentView>
              <Text style={styles.text}>当前订单共 3 件商品</Text>
            </FloatContentView>
            <FloatContentView>
              <Text style={styles.text}>合计 ¥86.50</Text>
            </FloatContentView>
          </View>
        </SlideFloatLayer>
      ))}
      <SlideFloatLayer isOpened={open === '长内容'} scrollY onClose={close('长内容')}>
        <Text style={[styles.text, styles.content]}>{terms.repeat(40)}</Text>
      </SlideFloatLayer>
      <SlideFloatLayer
        isOpened={open === '无遮罩'}
        mask={false}
        backgroundColor="#fff7e6"
        onClose={close('无遮罩')}
      >
        <Text style={[styles.text, styles.content]}>再点一次按钮即可收起</Text>
      </SlideFloatLayer>
      <FloatLayerMask isShow={open === '单独遮罩'} useRootSiblings onClick={close('单独遮罩')} />
      <FloatLayerMask isShow={open === '页内遮罩'} onClick={close('页内遮罩')} />
      {open === '阅读面板' && (
        <FloatLayoutContent
          title="使用规则"
          body={[
            terms,
            '查看',
            { text: '《优惠券使用条款》', onClick: () => setLog('条款') },
            '了解详情。',
            terms.repeat(12),
          ]}
          onBack={close('阅读面板')}
          onClose={close('阅读面板')}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 12, padding: 16, backgroundColor: '#f4f4f4', overflow: 'hidden' },
  text: { fontSize: 15, lineHeight: 24, color: '#333' },
  content: { padding: 24 },
})
