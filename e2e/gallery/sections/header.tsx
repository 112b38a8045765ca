/*
 * Stacks headers with different props in one scrolling page: titles short and long, coloured
 * backgrounds, a hidden left icon, and custom left, centre and right parts. Nothing here holds
 * state, and the click handlers are empty.
 */
import { ScrollView, StyleSheet, Text } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { X } from '@/common/base-components/icons'

/**
 * Ten characters repeated 30 times give a 300-character title, far wider than a phone screen, both
 * alone and between two custom sides.
 */
const long = '一个长得不得了的标题'.repeat(30)

export default function Headers() {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Header title="确认订单" onLeftClick={() => {}} />
      <Header title={long} borderBottomWidth="1" />
      <Header title="靠左的标题" textAlign="flex-start" leftIcon="back_red" fontSize={16} />
      <Header title="深色背景" backgroundColor="#333" color="#fff" leftIcon="back_white" />
      <Header title="没有返回" showLeftIcon={false} onCenterClick={() => {}} />
      <Header
        title={long}
        showCustomLeft
        renderLeft={() => <X size={16} />}
        showCustomRight
        renderRight={() => <Text style={styles.action}>编辑</Text>}
      />
      <Header
        showCustomCenter
        renderCenter={() => <Text numberOfLines={1}>自定义的中间内容</Text>}
        showCustomRight
        renderRight={() => <Text style={styles.action}>分享</Text>}
      />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  action: { paddingRight: 16, fontSize: 15 },
})
