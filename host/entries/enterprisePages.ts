import type { FeatureEntries } from '../entry'

const bundle = 'qvapplinkurl://t1/qv_mube_newinfra'
const other = `${bundle}/@/qv/enterprise/other`

const enterprisePages: FeatureEntries = {
  codes: {
    title: '企业专送海报',
    entries: [
      { title: '为公司申请开通', link: `${other}/register` },
      { title: '查找我的公司', link: `${other}/company` },
      { title: '我的优惠券', link: `${bundle}/@/qv/enterpriseCardBag/index` },
      { title: '社区地址管理', link: `${other}/communityAddress` },
    ],
  },
}

export default enterprisePages
