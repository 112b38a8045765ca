import { store } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { FlowValues } from '@/qv/ordering/core/flowValues'
import { doUpdateMealMethod, type MealMethod } from '@/qv/ordering/state/initial/slice'

export function mergeMenuMealMethod(fields: Omit<FlowValues['menuMealMethod'], 'packType'>) {
  DataControl.setValues('menuMealMethod', { ...DataControl.getValue('menuMealMethod'), ...fields })
}

/** The screens go by the store, and the next cart is made with the flow's value. */
export function setPacking(packType: string, known: Partial<MealMethod>) {
  DataControl.setValues('menuMealMethod', { ...DataControl.getValue('menuMealMethod'), packType })
  store.dispatch(doUpdateMealMethod({ ...known, packType }))
}
