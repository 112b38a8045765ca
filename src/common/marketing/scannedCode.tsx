import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { NetworkError } from './NetworkError'
import { getRouterParams, type RouterParams } from './routerParams'
import { reasonOfFailure } from './useCampaign'

/** Where a scanned code leads that does not name its page itself: it asks what stands behind the code and goes on. */
export default function ScannedCodePage() {
  const given = usePage<RouterParams>()?.options as RouterParams | undefined
  const [failure, setFailure] = useState<{ reason?: string }>()

  const open = useCallback(async () => {
    try {
      const params = await getRouterParams(given ?? {})
      if (params.pageName) await nav.start(params)
      else setFailure({ reason: '这个码没有可以打开的活动' })
    } catch (error) {
      console.warn('The code could not be looked up.', error)
      setFailure({ reason: reasonOfFailure(error) })
    }
  }, [given])
  useEffect(() => void open(), [open])

  return (
    <View style={styles.page}>
      {failure && <NetworkError showBtnBack errorDes={failure.reason} refreshFun={open} />}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.surface } })
