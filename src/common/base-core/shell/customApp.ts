import type { AppConfig } from './appConfig'
import { initParams } from './firstRoute'

/** The first step of every bundle: from here on its page names are known. */
export function beforeCustomApp({ pageMap, pageOldNameMap }: AppConfig) {
  console.log('beforeCustomApp')
  initParams({ pageMap, pageOldNameMap })
}

export function afterCustomerApp(_appConfig: AppConfig) {
  console.log('afterCustomerApp')
}
