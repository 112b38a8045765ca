import { useEffect, useState } from 'react'
import { env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'
import { store } from '@/common/base-core/store/store'
import { isLost } from '@/common/marketing/lottery/isLost'
import type { CanvasConfig } from '@/common/marketing/share/CanvasPoster'
import { errorText } from '@/common/network/showErrorMsg'
import { nearestStore } from '@/common/stores-core/nearestStore'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { dominateScreenApi } from './DominateScreenApi'
import { posterOf } from './posterOf'
import { dominateScreen } from './state'
import { getUserInfo, readMember } from './user'
import type { DominateScreenActivity } from './wire'

const { setStoreInfo, setStoreList, reset } = dominateScreen.actions

/** In metres: who is nearer is in the restaurant. */
const inStore = 500

/** What lies over the page. */
export type Popup = { alert: string } | { confirm: 'location' } | { poster: string }

const isLoginOver = (error: unknown) =>
  env.configs.TOKEN_VALID.includes(String((error as { code?: unknown } | null)?.code))

/** The member's greeting, from the restaurant near them to its screen. */
export function useDominateScreen(cid = '', pageData: DominateScreenActivity['pageData'] = {}) {
  const [remainCount, setRemainCount] = useState<number>()
  const [isSearching, setSearching] = useState(true)
  const [popup, setPopup] = useState<Popup>()
  const [canvasConfig, setCanvasConfig] = useState<CanvasConfig>()
  const [visits] = useState(newestOnly)

  async function findStore() {
    const { here, store: found } = await nearestStore()
    store.dispatch(setStoreInfo(found))
    store.dispatch(setStoreList(found ? [found, ...(found.nearByStoreObj ?? [])] : []))
    setSearching(false)
    return { here, found }
  }

  async function loadCount() {
    const isNewest = visits.ask()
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
      visits.forget()
      store.dispatch(reset())
    },
    [],
  )

  const handleBtnClick = useOneAtATime(async () => {
    const { bless, recipientTitle } = store.getState().dominateScreen
    if (!bless.id) return void oru.showToast('请先选择祝福语')
    const user = await getUserInfo()
    if (!user?.token) return
    const { here, found } = await findStore()
    if (!here) return setPopup({ confirm: 'location' })
    if (!found || Number(found.distance) > inStore)
      return setPopup({ alert: '你还没有到达餐厅，到店后再来开启霸屏吧' })
    const { nickName } = recipientTitle
    const greeting = { cid, nickName, blessId: bless.id, storeCode: found.storecode }
    try {
      const reply = await dominateScreenApi.takeOver({
        ...greeting,
        token: user.token,
        lat: here.latitude,
        lng: here.longitude,
      })
      setRemainCount(reply.body?.remainCount)
      showPoster(nickName, bless.text ?? '', found.storename)
    } catch (error) {
      if (isLoginOver(error)) return setPopup({ alert: '登录已过期，请重新登录后再试' })
      void loadCount()
      setPopup({
        alert: isLost(error) ? '网络不太好，请看看餐厅屏幕，没有出现再试一次' : errorText(error as object),
      })
    }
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
    isSearching,
    popup,
    setPopup,
    canvasConfig,
    handleBtnClick,
    loadCount,
  }
}
