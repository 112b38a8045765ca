/*
 * Shows the toasts, loading signs, dialogs and action sheet of the platform, one case to a button;
 * where an example waits for an answer, a toast tells what it was.
 */
import { hideLoading, showLoading, showModal, showToast } from '@/platform/feedback'
import { askActionSheet } from '@/platform/feedback/ActionSheet'
import { Examples } from '../parts/Examples'

const long = '当前门店已打烊，您可以预订明天的餐点，或选择附近其他营业中的门店继续点餐。'

const examples: Record<string, () => unknown> = {
  文字: () => showToast({ title: '已加入购物车', icon: 'none' }),
  长文字: () => showToast({ title: long, icon: 'none', duration: 3000 }),
  成功: () => showToast({ title: '领取成功' }),
  失败: () => showToast({ title: '支付失败', icon: 'error' }),
  // The two seconds start after showLoading has resolved, so hideLoading can't run ahead of it.
  加载: async () => {
    await showLoading({ title: '加载中', mask: true })
    setTimeout(hideLoading, 2000)
  },
  无字加载: async () => {
    await showLoading()
    setTimeout(hideLoading, 2000)
  },
  询问: async () => {
    const { confirm } = await showModal({ title: '取消订单', content: '取消后优惠券将退回您的账户。' })
    showToast({ title: confirm ? '已取消' : '订单保留', icon: 'none' })
  },
  提示: () => showModal({ content: long, showCancel: false, confirmText: '知道了' }),
  // Neither call is awaited, so the second question is asked before the first is answered.
  两个询问: () => {
    showModal({ title: '第一个问题' })
    showModal({ title: '第二个问题' })
  },
  选择: async () => {
    const items = ['高德地图', '百度地图', '苹果地图']
    // An index outside the list, such as -1, finds no item and gives 未选择.
    const index = await askActionSheet({ itemList: items })
    showToast({ title: items[index] ?? '未选择', icon: 'none' })
  },
}

export default function Feedback() {
  return <Examples examples={examples} />
}
