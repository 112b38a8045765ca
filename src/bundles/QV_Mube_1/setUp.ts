import { env } from '@/common/base-core/env'
import { translucent } from '@/common/base-core/translucent'

export function setUp() {
  translucent.on()
  env.addConfig({
    login: [['', { pageName: 'zdkLoginEntry' }]],
    bundleId: [['qv', 'QV_Mube_1']],
    deleteStartPage: [['', true]],
  })
}
