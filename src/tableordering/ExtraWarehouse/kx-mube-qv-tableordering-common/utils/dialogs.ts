import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import {
  type ConfirmParams,
  globalActions,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'

/** What the table's pages tell and ask. The views follow the state: see `feedbackViews.tsx`. */

export const showConfirm = (params: ConfirmParams) => void store.dispatch(globalActions.showConfirm(params))
export const hideConfirm = () => void store.dispatch(globalActions.hideConfirm())

export const showToast = (title: string, duration = 2000) =>
  void store.dispatch(globalActions.showToast({ title, icon: 'none', duration }))

/** Leaves the table's pages. */
export const navClose = () => nav.close()

/** A message with one button, which closes it first. */
export function tell(mes: string, { onClick, text = '知道了', ...rest }: Tell = {}) {
  showConfirm({
    mes,
    ...rest,
    opts: [
      {
        text,
        color: true,
        onClick() {
          hideConfirm()
          onClick?.()
        },
      },
    ],
  })
}

interface Tell extends Pick<ConfirmParams, 'title' | 'frontCode' | 'ptTraceId'> {
  text?: string
  onClick?(): unknown
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsDialogs', {
  showConfirm,
  hideConfirm,
  showToast,
  navClose,
})
