import { useCallback } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { colors } from '@/common/base-core/theme'
import { getRouterParams, type RouterParams } from '@/common/marketing/routerParams'
import { eventCenter } from '@/platform/events'
import { useDidReturn, usePage } from '@/platform/navigation/PageContext'
import { eventNames } from './config'
import { StorePortalMain } from './StorePortalMain'

const nothing: RouterParams = {}

/** What a customer sees who scans a store's code. */
export default function StorePortalPage() {
  const given = usePage<RouterParams>()?.options ?? nothing
  const resolve = useCallback(async () => ({ ...given, ...(await getRouterParams(given)) }), [given])
  const { state, value: params, retry } = useAnswer(resolve)
  useDidReturn(() => void eventCenter.trigger(eventNames.REFRESH_LOCATION))
  return (
    <BasePage title="餐厅服务" disableScroll backgroundColor={colors.page}>
      {params ? (
        <StorePortalMain params={params} />
      ) : (
        state === 'failed' && <StorePortalMain params={given} onAskAgain={retry} />
      )}
    </BasePage>
  )
}
