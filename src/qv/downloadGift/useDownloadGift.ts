import { useEffect, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { oru } from '@/common/base-core/oru'
import { LOCATION, openPermissionSetting } from '@/common/base-core/permissions'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { isLost } from '@/common/network/sureOf'
import { nearestStore } from '@/common/stores-core/nearestStore'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { downloadGiftApi } from './DownloadGiftApi'

export const NO_STORE = '未获取到附近餐厅'
const noAnswer = '网络不太好，请再试一次'
const claimed = '领取成功'

interface GiftStore {
  storeCode: string
  storeName: string
  address?: string
}

/** The restaurant at which a campaign's gift is claimed, and the claim. */
export function useDownloadGift(cid = '') {
  const [store, setStore] = useState<GiftStore>()
  /** The names of what the member was given, just now or before. */
  const [received, setReceived] = useState<{ title: string; names: string[] }>()
  const [searches] = useState(newestOnly)

  async function findStore() {
    const isNewest = searches.ask()
    const { here, store: found, isUnanswered } = await nearestStore()
    const nearest = {
      storeCode: found?.storecode ?? '',
      storeName: found?.storename ?? NO_STORE,
      address: found?.address,
    }
    // Without an answer the one that was found before stays on the page.
    if (isNewest()) setStore((known) => (isUnanswered && known) || nearest)
    return { ...nearest, hasPosition: Boolean(here), isUnanswered }
  }

  /** For the customer's tap: where the phone does not tell the position, its settings come first. */
  const findAgain = useOneAtATime(async () => {
    const { hasPosition, storeCode, storeName, isUnanswered } = await findStore()
    if (isUnanswered) return void oru.showToast(noAnswer)
    if (hasPosition) return void oru.showToast(storeCode ? `离你最近的是${storeName}` : storeName)
    await openPermissionSetting(LOCATION)
    await findStore()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    void findStore()
    return searches.forget
  }, [])

  async function namesGiven(): Promise<string[]> {
    return (await downloadGiftApi.given({ token: await getToken(), cid })).body?.names ?? []
  }

  const getDownLoadGift = useOneAtATime(async () => {
    const found = store?.storeCode ? undefined : await findStore()
    const storeCode = (found ?? store)?.storeCode
    if (found?.isUnanswered) return void oru.showToast(noAnswer)
    if (!storeCode) return void oru.showToast('没有找到附近的餐厅，请打开定位后再试')
    try {
      const reply = await asMember((token) => downloadGiftApi.receive({ token, cid, storeCode }))
      if (reply) setReceived({ title: claimed, names: reply.body?.names ?? [] })
    } catch (error) {
      // A claim without an answer may have gone through, and one that is refused may be the second.
      const names = await namesGiven().catch((): string[] => [])
      if (names.length > 0) setReceived({ title: isLost(error) ? claimed : '你已经领取过了', names })
      else showErrorMsg(error as object)
    }
  })

  return { store, findAgain, received, setReceived, getDownLoadGift }
}
