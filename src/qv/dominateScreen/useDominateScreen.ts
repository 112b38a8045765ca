import { useEffect, useRef, useState } from 'react'
import { countOnce } from '@/common/auth/countOnce'
import { oru } from '@/common/base-core/oru'
import { store } from '@/common/base-core/store/store'
import type { CanvasConfig } from '@/common/marketing/share/CanvasPoster'
import { reasonOfFailure } from '@/common/marketing/useCampaign'
import { errorText } from '@/common/network/showErrorMsg'
import { isLost } from '@/common/network/sureOf'
import { nearestStore } from '@/common/stores-core/nearestStore'
import { StoreRequestService } from '@/common/stores-core/StoreRequestService'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { Position, StoreRecord } from '@/qv/stores/core/wire'
import { dominateScreenApi } from './DominateScreenApi'
import { posterOf } from './posterOf'
import { dominateScreen } from './state'
import { getUserInfo, readMember } from './user'
import type { DominateScreenActivity, Takeover } from './wire'

const { setStoreInfo, setStoreList, reset } = dominateScreen.actions

/** In metres: who is nearer is in the restaurant. */
const inStore = 500

/** What lies over the page. */
export type Popup = { alert: string } | { confirm: 'location' } | { poster: string }

/** The nearest restaurant and those around it; without an answer those that were around it before. */
async function storesNear({ latitude: mylat, longitude: mylng }: Position, nearest?: StoreRecord) {
  if (!nearest) return []
  const question = { storeCode: nearest.storecode, mylat, mylng }
  const reply = await StoreRequestService.getNearStore(question).catch(() => undefined)
  const others = reply ? reply.data?.store?.nearByStoreObj : store.getState().dominateScreen.storeList
  return [nearest, ...(others ?? []).filter(({ storecode }) => storecode !== nearest.storecode)]
}

/** The member's greeting, from the restaurant near them to its screen. */
export function useDominateScreen(cid = '', pageData: DominateScreenActivity['pageData'] = {}) {
  const [remainCount, setRemainCount] = useState<number>()
  /** Nothing while the restaurant is looked for. */
  const [hasPosition, setHasPosition] = useState<boolean>()
  /** The code of the restaurant that the customer has chosen in place of the nearest. */
  const chosenStore = useRef<string>(undefined)
  const [popup, setPopup] = useState<Popup>()
  const [canvasConfig, setCanvasConfig] = useState<CanvasConfig>()
  /** Made for each visit, for on the next one the same greeting is another one, whatever became of this. */
  const [takeOver] = useState(
    () => (greeting: Takeover & { token: string }) => dominateScreenApi.takeOver(greeting),
  )
  const [counts] = useState(newestOnly)
  const [searches] = useState(newestOnly)

  async function findStore() {
    const isNewest = searches.ask()
    const { here, store: nearest, isUnanswered } = await nearestStore()
    const stores = here ? await storesNear(here, nearest) : []
    const found = stores.find(({ storecode }) => storecode === chosenStore.current) ?? nearest
    if (isNewest()) setHasPosition(Boolean(here))
    // Without an answer those that were found before stay on the page.
    if (isNewest() && !isUnanswered) {
      store.dispatch(setStoreInfo(found))
      store.dispatch(setStoreList(stores))
    }
    return { here, found, isUnanswered }
  }

  function chooseStore(chosen: StoreRecord) {
    chosenStore.current = chosen.storecode
    store.dispatch(setStoreInfo(chosen))
  }

  async function loadCount() {
    const isNewest = counts.ask()
    const token = (await readMember())?.token
    const reply = token ? await dominateScreenApi.remaining({ token, cid }).catch(() => undefined) : undefined
    if (isNewest()) setRemainCount(reply?.body?.remainCount)
  }

  useDidShow(() => {
    void findStore()
    void loadCount()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: at the end of the visit
  useEffect(
    () => () => {
      counts.forget()
      searches.forget()
      store.dispatch(reset())
    },
    [],
  )

  const handleBtnClick = useOneAtATime(async () => {
    const { bless, recipientTitle } = store.getState().dominateScreen
    if (!bless.id) return void oru.showToast('请先选择祝福语')
    const user = await getUserInfo()
    if (!user?.token) return
    const { here, found, isUnanswered } = await findStore()
    if (!here) return setPopup({ confirm: 'location' })
    if (isUnanswered) return setPopup({ alert: '网络不太好，没有查到你所在的餐厅，请再试一次' })
    if (!found || Number(found.distance) > inStore)
      return setPopup({ alert: '你还没有到达餐厅，到店后再来开启霸屏吧' })
    if (chosenStore.current && found.storecode !== chosenStore.current) {
      // The nearest one is on the page now, for the customer to see before the greeting goes there.
      chosenStore.current = undefined
      return setPopup({ alert: `你选的餐厅不在附近，已换成${found.storename}，确认后再开启霸屏吧` })
    }
    const { nickName } = recipientTitle
    const greeting = { cid, nickName, blessId: bless.id, storeCode: found.storecode }
    const place = { lat: here.latitude, lng: here.longitude }
    try {
      const reply = await countOnce(takeOver, greeting, place)
      if (!reply) return
      counts.ask()
      setRemainCount(reply.body?.remainCount)
    } catch (error) {
      void loadCount()
      const reason = isLost(error) ? undefined : reasonOfFailure(error)
      return setPopup({ alert: reason ?? errorText(error as object) })
    }
    showPoster(nickName, bless.text ?? '', found.storename)
  })

  function showPoster(nickName: string, text: string, storeName: string) {
    const poster = posterOf({ nickName, text, storeName, ground: pageData.poster })
    setCanvasConfig({
      ...poster,
      callback: ({ data }) => setPopup({ poster: data || pageData.poster || '' }),
    })
  }

  return {
    remainCount,
    hasPosition,
    findStore,
    chooseStore,
    popup,
    setPopup,
    canvasConfig,
    handleBtnClick,
    loadCount,
  }
}
