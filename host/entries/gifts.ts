import type { FeatureEntries } from '../entry'

const bundle = 'qvapplinkurl://t1/QV_Mube_1'
const table = 'qvapplinkurl://t1/QV_Mube_Tableorder/@/tableordering/ExtraWarehouse/TableorderingHome'
const screen = `${bundle}/@/qv/dominateScreen/index?cid=june`
const download = `${bundle}/@/qv/downloadGift/index`

const gifts: FeatureEntries = {
  campaigns: [
    {
      title: '银行优惠',
      hint: '刷卡立减',
      picture: 'campaign/10401',
      link: `${bundle}/@/qv/bankActive/home`,
    },
    { title: 'App专享礼', hint: '到店就领', picture: 'campaign/10406', link: `${download}?cid=app` },
    { title: '餐厅霸屏', hint: '让祝福上大屏', picture: 'campaign/10403', link: screen },
  ],
  codes: {
    title: '餐厅海报和小票',
    entries: [
      { title: '霸屏海报', link: screen },
      { title: '小票上的问卷', link: `${table}/surveyIndex` },
      { title: '已结束的问卷', link: `${table}/surveyEnded` },
      { title: '未开始的问卷', link: `${table}/surveyNotStarted` },
      { title: '未开始的App专享礼', link: `${download}?cid=soon` },
    ],
  },
}

export default gifts
