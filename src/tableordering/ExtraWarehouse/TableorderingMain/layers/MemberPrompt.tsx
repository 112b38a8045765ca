/*
 * Turns the couponTip in the store into a confirm dialog; the component itself draws nothing. Both
 * answers hide the dialog and set the tip back to null, so that the next tip runs the effect
 * again.
 */
import { diner, globalActions } from '@table/state/global/slice'
import { hideConfirm, showConfirm } from '@table/utils/dialogs'
import { handleClickLoginButton } from '@table/utils/login'
import { useEffect } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'

const close = () => store.dispatch(globalActions.updateCoupontipState(null))

/** Asks a guest who has chosen a members' dish to sign in, and then adds it. */
export function MemberPrompt() {
  const couponTip = useAppSelector(({ table_global }) => table_global.couponTip)
  useEffect(() => {
    if (!couponTip) return
    showConfirm({
      title: '会员专享',
      mes: '这道餐品仅限会员购买，登录后即可加入购物车',
      opts: [
        {
          text: '再看看',
          back: true,
          onClick() {
            hideConfirm()
            close()
          },
        },
        {
          text: '登录/注册',
          color: true,
          async onClick() {
            hideConfirm()
            const { member } = couponTip
            await handleClickLoginButton()
            close()
            // The token is read afresh after the sign-in has ended. A guest who gave it up still
            // has none, and the dish is not added.
            if (diner().token) await member?.()
          },
        },
      ],
    })
  }, [couponTip])
  return null
}
