import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

const loadingPicture = (host: string) => ({
  loading: [{ key: 'key1', iconType: 'gif', gifUrl: `${hostAddress(host)}qvapp/loading/loading.svg` }],
})

/** Gives the loading view its picture, unless the bundle has said which one it wants. */
export function addDefaultLayout() {
  try {
    if (env.configs.commonBaseComponentsLayout) return
    env.addConfig({
      commonBaseComponentsLayout: [
        ['zdk', loadingPicture('zdkres')],
        ['qv', loadingPicture('res')],
        ['', loadingPicture('makerres')],
      ],
    })
  } catch (error) {
    console.error('追加默认envConfig失败！：', error)
  }
}
