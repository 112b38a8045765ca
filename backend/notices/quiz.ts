import type { NoticeContent } from '../api/noticeContent'

const LIVE = 2

const quiz: NoticeContent = {
  reminders: {
    wq_app_luckynumber: {
      status: LIVE,
      positionKey: 'wq_app_luckynumber',
      positionName: '幸运数字',
      groupKey: 'luckynumber',
      showText: '开启通知，23点不错过幸运数字',
      template: [],
    },
  },
  groups: { luckynumber: { status: 1, groupKey: 'luckynumber', frequency: 7, frequencyType: 1 } },
}

export default quiz
