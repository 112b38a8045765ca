import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const showcasePage: BundlePage = {
  name: '@/tableordering/showcase/index',
  config: {
    navigationBarTitleText: '组件示例',
    navigationBarBackgroundColor: '#fff',
    navigationBarTextStyle: 'black',
  },
  load: () => import('./index'),
}
