/*
 * Calls up the dialogs, toasts and loading sign of layoutService, one case to a button. The
 * examples at module level need nothing but the service; the popup with its own content is opened
 * through a ref, so its example is added inside the component. Loading, Toast and Confirm are
 * mounted beside the buttons.
 */
import { useRef } from 'react'
import { Text } from 'react-native'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { PopupContent, type PopupHandle } from '@/common/base-components/confirm/PopupContent'
import { Loading } from '@/common/base-components/Loading'
import { Toast } from '@/common/base-components/Toast'
import { layoutService } from '@/common/base-core/layoutService'
import { Examples } from '../parts/Examples'

/**
 * Holds its line break as markup, while the twelve copies in 长内容 are joined by newlines, so the
 * dialog meets both kinds.
 */
const long =
  '尊敬的会员，您选择的优惠券仅限堂食使用。<br/>如需外送，请返回购物车更换优惠券，或继续以原价下单。'
const longTitle = '您选择的优惠券仅限堂食使用，如需外送请返回购物车更换优惠券。'.repeat(10)

const examples: Record<string, () => unknown> = {
  提示: () => layoutService.alert({ content: '您的订单已提交，请留意取餐通知。' }),
  只有标题: () => layoutService.alert('登录已过期，请重新登录'),
  没有标题: () => layoutService.alert({ title: '', content: long, showClose: true }),
  询问: () =>
    layoutService.confirm({
      title: '清空购物车',
      content: '确定要清空购物车中的全部商品吗？',
      showClose: true,
    }),
  竖排: () =>
    layoutService.confirm({
      title: '优惠券不可用',
      content: long,
      btnDirection: 'column',
      btnText: '原价下单',
      lessBtnText: '返回购物车',
    }),
  长标题: () => layoutService.alert(longTitle),
  两样都长: () => layoutService.alert({ title: longTitle, content: long.repeat(6) }),
  // The dialog opens at once; alert returns a function, and that is what the timer runs two
  // seconds later.
  没有按钮: () => setTimeout(layoutService.alert({ content: '正在为您占座，请稍候。', btnText: '' }), 2000),
  长内容: () => layoutService.alert({ title: '活动规则', content: Array(12).fill(long).join('\n') }),
  输入: () => layoutService.prompt({ title: '兑换码', placeholder: '请输入兑换码', showClose: true }),
  // Neither call waits, so the second dialog is asked for before the first is answered.
  两个: () => {
    layoutService.alert({ content: '第一个' })
    layoutService.confirm({ content: '第二个' })
  },
  轻提示: () => layoutService.toast('领取成功'),
  下方轻提示: () => layoutService.toast({ message: '网络异常，请稍后重试~', position: 'bottom' }),
  两行轻提示: () =>
    layoutService.toast({ message: '系统迷路啦，请稍后再试~', describe: '(500012-3)', duration: 3000 }),
  // As above, showLoading runs now and what it returns runs after 2000 ms. An arrow around the
  // call would put off the sign itself.
  加载: () => setTimeout(layoutService.showLoading({ delay: 0 }), 2000),
}

export default function Dialogs() {
  const popup = useRef<PopupHandle>(null)
  return (
    <>
      <Examples examples={{ ...examples, 自定义: () => popup.current?.onOpen() }} />
      <PopupContent
        title="选择口味"
        btnList={[{ txt: '选好了', onClick: () => popup.current?.onClose() }]}
        onBGClick={() => popup.current?.onClose()}
        onRef={(handle) => {
          // The handle comes by callback, so it is stored by hand; the buttons read popup.current
          // when pressed, not at render.
          popup.current = handle
        }}
      >
        <Text>原味 · 香辣 · 藤椒</Text>
      </PopupContent>
      <Loading iconType="lottie" />
      <Toast />
      <Confirm />
    </>
  )
}
