/*
 * Lists the two quiz pages for the app's shell; each module is imported only when its load
 * function is called, not with this list.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const

export const quizPages: BundlePage[] = [
  {
    name: '@/qv/quizCampaign/home',
    path: '/quizCampaign/pages/home/index',
    config: ownFrame,
    load: () => import('./home'),
  },
  {
    name: '@/qv/quizCampaign/inputQuiz',
    path: '/quizCampaign/pages/inputQuiz/index',
    config: ownFrame,
    load: () => import('./inputQuiz'),
  },
]
