import { bundleIds } from '@table/config/bundle'
import { env } from '@/common/base-core/env'
import { appService, phoneInfoService } from '@/common/base-core/hostServices'

/** What is said of the phone where something is ordered or spent. */
export async function deviceFields() {
  const [device_client_id, client_agent] = await Promise.all([
    phoneInfoService?.getId(),
    appService?.getUserAgent(),
  ])
  return {
    app_id: bundleIds[env.configs.envName],
    device_client_id,
    client_agent,
    eventChannelType: env.isIOS ? '2' : '1',
  }
}
