import { useCallback, useEffect, useState } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { parseUriSync } from '@/common/base-core/deepLink'
import { env } from '@/common/base-core/env'
import { navigatorService, uiService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { isLost } from '@/common/network/sureOf'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import emptyBox from '@/qv/common-components/common/common-error-view/img/emptyBox.svg'
import { NetworkError } from './NetworkError'
import { NoteButton } from './NoteButton'
import { PictureNote } from './PictureNote'
import { getRouterParams, type RouterParams } from './routerParams'
import { reasonOfFailure } from './useCampaign'

/** Another campaign's page takes this one's place, so that the way back does not lead here. The phone opens all else. */
async function scanAgain() {
  const text = await uiService?.scanQRCode().catch(() => undefined)
  // The customer has given up.
  if (!text) return
  try {
    const link = parseUriSync(text)
    if (link?.type === 't1' && link.appId === env.configs.bundleId && link.page)
      await nav.redirectTo_default(link.page, { ...link.body, ...link.query })
    else await navigatorService.pushUri(text)
  } catch (error) {
    console.warn('The scanned code could not be followed.', error)
    oru.showToast('页面暂时打不开，请稍后再试')
  }
}

/** Where a scanned code leads that does not name its page itself: it asks what stands behind the code and goes on. */
export default function ScannedCodePage() {
  const given = usePage<RouterParams>()?.options as RouterParams | undefined
  const [failure, setFailure] = useState<{ reason?: string }>()
  const scan = useOneAtATime(scanAgain)

  const open = useCallback(async () => {
    try {
      const params = await getRouterParams(given ?? {}, { showError: false })
      if (params.pageName) await nav.start(params)
      else setFailure({ reason: '这个码没有可以打开的活动' })
    } catch (error) {
      console.warn('The code could not be looked up.', error)
      setFailure({ reason: isLost(error) ? undefined : reasonOfFailure(error) })
    }
  }, [given])
  useEffect(() => void open(), [open])

  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.surface}>
      {failure?.reason ? (
        // The same code will never lead anywhere.
        <PictureNote showBtnBack picture={emptyBox} message={failure.reason}>
          <NoteButton text="重新扫码" onPress={scan} />
        </PictureNote>
      ) : (
        failure && <NetworkError showBtnBack refreshFun={open} />
      )}
    </BasePage>
  )
}
