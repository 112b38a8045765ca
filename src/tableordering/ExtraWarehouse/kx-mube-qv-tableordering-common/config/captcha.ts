import type { ConfigPairs } from '@/common/base-core/env'
import type { CodeMap } from '@/common/geetest/types'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The codes of the table's risk control: two captchas, and an account that is locked. */
    geeCodeMap?: CodeMap
    geeCode?: [number, number][]
  }
}

export const captchaConfig: Record<string, ConfigPairs> = {
  geetest: [['qv', { 100: '尊敬的用户，您的账号存在异常，如有疑问请联系客服！' }]],
  geeCode: [
    [
      'qv',
      [
        [10003, 80001],
        [10007, 80006],
      ],
    ],
  ],
  geeCodeMap: [['qv', { 60: 60, 61: 61, 100: 100 }]],
}
