import type { FeatureEntries } from '../entry'

const notices: FeatureEntries = {
  tools: [{ title: '提醒与推荐位', link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/Interconnection/sample/index' }],
}

export default notices
