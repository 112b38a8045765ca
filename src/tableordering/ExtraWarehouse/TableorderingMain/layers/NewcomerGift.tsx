import { tablePages } from '@table/config/pages'
import { tableOrder } from '@table/state/orders/slice'
import { useEffect, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { usePopupTurn } from '@/common/base-components/popups/usePopupTurn'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'

/** Those who have been shown their gift since the app was started. */
const welcomed = new Set<string>()

/** Whether this member has joined just now, and there is something to choose in a restaurant of this kind. */
async function hasGift(userCode: string): Promise<boolean> {
  const user = await baseAuth.getUser()
  if (!user?.token || !user.isNewUser || user.su?.userCode !== userCode) return false
  const [{ newcomers }, { isExcluded }, { askForGift, looksOf }] = await Promise.all([
    import('@/common/gift-popups/giftKinds'),
    import('@/common/gift-popups/readOffer'),
    import('@/common/gift-popups/askForGift'),
  ])
  if (isExcluded(tableOrder()?.store?.storeTypeCode, await looksOf(newcomers))) return false
  const { data } = await askForGift(newcomers, { token: user.token })
  return Boolean(data?.data?.couponList?.length)
}

/** Leads a guest who has joined at the table to the page with the newcomer's gift. */
export default function NewcomerGift() {
  const userCode = useAppSelector(({ table_global }) => table_global.userInfo.userCode)
  const [newcomer, setNewcomer] = useState<string>()
  const mayOpen = usePopupTurn(newcomer !== undefined && newcomer === userCode)

  useEffect(() => {
    if (!userCode || welcomed.has(userCode)) return
    hasGift(userCode).then(
      (has) => has && setNewcomer(userCode),
      (error) => console.warn('The gift could not be asked for.', error),
    )
  }, [userCode])
  useEffect(() => {
    if (!mayOpen || !newcomer) return
    welcomed.add(newcomer)
    setNewcomer(undefined)
    void nav.navigateTo(tablePages.newMemberGift)
  }, [mayOpen, newcomer])
  return null
}
