import type { FeatureEntries } from '../entry'

const bundle = 'qvapplinkurl://t1/QV_Mube_1'
const table = 'qvapplinkurl://t1/QV_Mube_Tableorder/@/tableordering/ExtraWarehouse/TableorderingHome'
const screen = `${bundle}/@/qv/dominateScreen/index?cid=june`
const questions = `${globalThis.location?.origin}/hosts/survey/meal?code=BILL2688`
const download = `${bundle}/@/qv/downloadGift/index`

const gifts: FeatureEntries = {
  campaigns: [
    {
      title: '银行优惠',
      hint: '刷卡立减',
      picture: 'campaign/10701',
      tone: 'night',
      link: `${bundle}/@/qv/bankActive/home`,
    },
    {
      title: 'App专享礼',
      hint: '到店就领',
      picture: 'campaign/11302',
      tone: 'orange',
      link: `${download}?cid=app`,
    },
    { title: '餐厅霸屏', hint: '让祝福上大屏', picture: 'campaign/11101', link: screen },
  ],
  codes: {
    title: '餐厅海报和小票',
    entries: [
      { title: '霸屏海报', link: screen },
      { title: '小票上的问卷', link: `${table}/survey?url=${encodeURIComponent(questions)}` },
      { title: '已结束的问卷', link: `${table}/surveyEnded` },
      { title: '未开始的问卷', link: `${table}/surveyNotStarted` },
      { title: '未开始的App专享礼', link: `${download}?cid=soon` },
    ],
  },
  tools: [{ title: '问卷的占位页', link: `${table}/surveyIndex` }],
}

export default gifts
