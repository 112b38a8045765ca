import { env } from '@/common/base-core/env'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The customer service's telephone number. */
    serviceHotline: string
  }
}

env.addConfig({ serviceHotline: [['qv', '400-000-0123']] })
