import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    quizCampaignCmsjsonUrl: string
  }
}

declare module '@/platform/events' {
  interface AppEvents {
    /** The customer may have joined the brand's chat group. */
    REFRESH_COMMUNITY_IDENTITY: []
  }
}

const folder = (path: string, test = false) => hostAddress('res', { test }) + path
const siblingFolder = (test = false) => `${hostAddress('zdkres', { test })}wap/smdraw`

export const CMS_CONFIG_URLNAME = 'quizCampaignCmsjsonUrl'

env.addConfig({
  [CMS_CONFIG_URLNAME]: [
    ['zdk.uat', siblingFolder(true)],
    ['zdk', siblingFolder()],
    ['qv.uat', folder('uat/wap/qv/answer/createAnswerActivityRule', true)],
    ['qv', folder('wap/qv/answer/createAnswerActivityRule')],
  ],
})

export const EVENT_NAMES = { REFRESH_COMMUNITY_IDENTITY: 'REFRESH_COMMUNITY_IDENTITY' } as const

/** The login is over: for callers outside, as the app knows these codes for all services (`auth/loginOver.ts`). */
export const tokenValidCodes = [
  ...['400001', '4000001', '400009', '521901', '521904', '521905'],
  ...['523701901', '523701904', '523701905', '4154001'],
]

/** Risk control has refused the request: trying again does not help. */
export const riskCodes = [
  '400309',
  '5910060',
  '5910061',
  '5910080',
  '5910100',
  '5208060',
  '5208061',
  '5208080',
  '52080100',
]
