/*
 * Opens CmsRulePopup for rules given as content, for very long ones, for an empty object and for
 * an address to load from. An Example keeps a ref of its own, so a press opens the popup that
 * belongs to it.
 */
import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { CmsRulePopup, type CmsRulePopupHandle } from '@/common/cms-popup/CmsRulePopup'

/**
 * The text lies at data.ruleText here, while the long example passes forty copies as an array
 * under content, so the popup meets both shapes.
 */
const rules = {
  data: {
    ruleText:
      '<h3>评分怎么来</h3><p>餐厅评分由最近 90 天内完成的订单评价计算，越新的评价占比越高。</p><ul><li>每个订单只计一次评价</li><li>被判定为无效的评价不计入</li></ul><p>评分每天凌晨更新。</p>',
  },
}

function Example({ title, content, url }: { title: string; content?: unknown; url?: string }) {
  const popup = useRef<CmsRulePopupHandle>(null)
  return (
    <Pressable role="button" style={styles.button} onPress={() => popup.current?.open()}>
      <Text>{title}</Text>
      <CmsRulePopup ref={popup} title="评分规则" content={content} url={url} />
    </Pressable>
  )
}

export default function CmsPopup() {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Example title="说明" content={rules} />
      <Example title="长说明" content={{ content: Array.from({ length: 40 }, () => rules.data.ruleText) }} />
      <Example title="没有内容" content={{}} />
      <Example title="加载失败" url="/hosts/res/gone.json" />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12 },
  button: { padding: 16, borderRadius: 8, backgroundColor: '#fff' },
})
