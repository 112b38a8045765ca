/*
 * Describes the picture page to the shell, with its code loaded on demand.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const picturePages: BundlePage[] = [
  {
    name: '@/qv/publicPicturePlus/home',
    path: '/publicPicturePlus/pages/home/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('./home'),
  },
]
