import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { openPath } from './jumpLinks'
import { isLost } from './lottery/isLost'
import { MktButton } from './MktButton'
import { NetworkError } from './NetworkError'
import { PictureNote } from './PictureNote'
import { noContentPicture } from './pictures'
import { getRouterParams, type RouterParams } from './routerParams'
import { reasonOfFailure } from './useCampaign'

const scan = () => openPath('qvapplinkurl://t3/scan')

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
      setFailure({ reason: isLost(error) ? undefined : reasonOfFailure(error) })
    }
  }, [given])
  useEffect(() => void open(), [open])

  return (
    <View style={styles.page}>
      {failure?.reason ? (
        // The same code will never lead anywhere.
        <PictureNote showBtnBack picture={noContentPicture} message={failure.reason}>
          <MktButton
            btnText="重新扫码"
            width={256}
            height={80}
            fontSize={32}
            btnStyle={styles.again}
            onPress={scan}
          />
        </PictureNote>
      ) : (
        failure && <NetworkError showBtnBack refreshFun={open} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  again: { marginTop: rpx(48) },
})
