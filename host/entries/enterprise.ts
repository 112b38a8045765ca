import type { FeatureEntries } from '../entry'

const bundle = 'qvapplinkurl://t1/qv_mube_newinfra'
const home = `${bundle}/@/qv/enterprise/home/index`

const enterprise: FeatureEntries = {
  codes: {
    title: '企业送',
    entries: [
      { title: '云帆科技的邀请', link: `${home}?sceneType=enterprise&b=QVHS&e=ENT10001&a=ENT10001-1` },
      { title: '青禾文化的企业码', link: `${home}?sceneType=enterprise&enterpriseCode=ENT10004&from=code` },
      { title: '失效的企业邀请', link: `${home}?sceneType=enterprise&b=QVHS&e=ENT10001&a=old` },
      { title: '不存在的企业', link: `${home}?sceneType=enterprise&b=QVHS&e=ENT99999&a=x` },
    ],
  },
}

export default enterprise
