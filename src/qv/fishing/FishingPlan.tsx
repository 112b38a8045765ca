import { useEffect, useMemo, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { usePopupTurn } from '@/common/base-components/popups/usePopupTurn'
import { Leaving } from './frames/Layer'
import { MktService } from './MktService'
import { pageKinds } from './pages/pageKinds'
import { hasReceivedAll } from './pages/useClaim'
import { readOffer } from './readOffer'
import { withFishingTrack } from './tracking'
import type { FishingCheckRequest, PageData } from './wire'

interface FishingPlanProps {
  userInfo: { token?: string; muid?: string }
  request: FishingCheckRequest
  /** The offer has gone, or there is none. */
  onClose(): void
}

/** The offer that the server has for the order; null for none that this app can show, nothing without an answer. */
async function askForOffer(request: FishingCheckRequest): Promise<PageData | null | undefined> {
  try {
    return await asMember(async (token) => {
      const { error, body } = await MktService.getFishingInfo({ ...request, userInfo: { token } })
      const offer = error ? undefined : readOffer(body)
      return offer ? { transId: request.transId, ...offer, token } : null
    })
  } catch (error) {
    console.warn('FishingPlan', error)
  }
}

/** What a paid order brings its customer: asked for once, shown in its turn, and gone with one tap. */
export default function FishingPlan({ userInfo, request, onClose }: FishingPlanProps) {
  const [pageData, setPageData] = useState<PageData>()
  const [closed, setClosed] = useState(false)
  const isShown = usePopupTurn(pageData !== undefined)
  const track = useMemo(() => withFishingTrack(request.transId), [request.transId])

  useEffect(() => {
    let isLeft = false
    askForOffer(request).then((offer) => {
      if (isLeft) return
      if (offer && !hasReceivedAll(offer)) setPageData(offer)
      else onClose()
    })
    return () => {
      isLeft = true
    }
  }, [request, onClose])

  useEffect(() => {
    if (isShown && pageData) track.handleFishingPopupPageSdk(pageData.campaignCode ?? '')
  }, [isShown, pageData, track])

  if (!isShown || !pageData) return null
  const Page = pageKinds[pageData.pageKind]
  return (
    <Leaving.Provider value={{ closed, onGone: onClose }}>
      <Page
        userInfo={userInfo}
        pageData={pageData}
        orderInfo={request.orderInfo}
        channelId={request.orderInfo.channelId}
        handleFishingPopupButtonSdk={track.handleFishingPopupButtonSdk}
        askAgain={() => askForOffer(request)}
        onClose={() => setClosed(true)}
      />
    </Leaving.Provider>
  )
}
