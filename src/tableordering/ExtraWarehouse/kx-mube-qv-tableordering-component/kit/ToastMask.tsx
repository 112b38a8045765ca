import { globalActions } from '@table/state/global/slice'
import { useEffect } from 'react'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { register } from '@/common/base-core/moduleRegistry'
import { oru } from '@/common/base-core/oru'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'

const end = () => store.dispatch(globalActions.hideToast())

function endNow() {
  oru.hideToast()
  end()
}

/** Shows the toast that the table's state asks for, and keeps touches off the page meanwhile: a tap ends it. */
export function ToastMask() {
  const toast = useAppSelector(({ table_global }) => table_global.toastFlag && table_global.toastParams)
  useEffect(() => {
    if (!toast) return
    const { title, icon, duration, mask, success, fail } = toast
    void oru.showToast(title, icon, duration, mask, success, fail)
    const timer = setTimeout(end, duration || 3000)
    return () => clearTimeout(timer)
  }, [toast])
  return toast && <ModalWrapper zIndex={1000} showBgColor={false} useBackHandler={false} onClick={endNow} />
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentToastMask', { default: ToastMask })
