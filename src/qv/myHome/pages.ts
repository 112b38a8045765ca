/*
 * Lists the pages of this bundle, each with its route name, the shared config and a loader. The
 * loaders are functions around a dynamic import, so a page's module is asked for only when its
 * `load` is called. Some entries also answer to `oldNames`.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

/**
 * `as const` keeps 'custom' as a literal type instead of widening it to string. The one object is
 * shared by all the entries, so a change here reaches every page in the list.
 */
const config = { navigationStyle: 'custom', disableScroll: true } as const

/** 我的, and what a member decides: the profile, the recommendations, and what the app keeps. */
export const myPages: BundlePage[] = [
  { name: '@/qv/myHome/home', config, load: () => import('./home') },
  { name: '@/qv/vipCode/home', config, load: () => import('@/qv/vipCode/home') },
  { name: '@/qv/mySetting/home', config, load: () => import('@/qv/mySetting/home') },
  { name: '@/qv/mySetting/profile', config, load: () => import('@/qv/mySetting/profile') },
  { name: '@/qv/mySetting/password', config, load: () => import('@/qv/mySetting/password') },
  { name: '@/qv/mySetting/balance', config, load: () => import('@/qv/mySetting/balance') },
  { name: '@/qv/mySetting/other', config, load: () => import('@/qv/mySetting/other') },
  { name: '@/qv/mySetting/licence', config, load: () => import('@/qv/mySetting/licence') },
  { name: '@/qv/recommend/home', config, load: () => import('@/qv/recommend/home') },
  { name: '@/qv/recommend/stopped', config, load: () => import('@/qv/recommend/stopped') },
  { name: '@/qv/recommend/reset', config, load: () => import('@/qv/recommend/reset') },
  {
    name: '@/qv/securityPrivacy/index',
    oldNames: ['qvSecurityPrivacyIndex'],
    config,
    // The path is written out again rather than built from `name`, because bundlers find dynamic
    // imports by their literal path.
    load: () => import('@/qv/securityPrivacy/index'),
  },
  {
    name: '@/qv/securityPrivacy/personalInfo',
    config,
    load: () => import('@/qv/securityPrivacy/personalInfo'),
  },
  {
    name: '@/qv/securityPrivacy/download',
    oldNames: ['qvSecurityPrivacyDownload'],
    config,
    // Nothing ties `name` to this path: the compiler notices a wrong path, but not a name that no
    // longer matches it. Change both together.
    load: () => import('@/qv/securityPrivacy/download'),
  },
  { name: '@/qv/securityPrivacy/addresses', config, load: () => import('@/qv/securityPrivacy/addresses') },
  {
    name: '@/qv/securityPrivacy/systemSettings',
    config,
    load: () => import('@/qv/securityPrivacy/systemSettings'),
  },
  {
    name: '@/qv/securityPrivacy/thirdParties',
    config,
    load: () => import('@/qv/securityPrivacy/thirdParties'),
  },
  { name: '@/qv/securityPrivacy/appIcon', config, load: () => import('@/qv/securityPrivacy/appIcon') },
  {
    name: '@/qv/securityPrivacy/cancelAccount',
    config,
    load: () => import('@/qv/securityPrivacy/cancelAccount'),
  },
]
