import { DataControl } from '@/qv/ordering/core/DataControl'
import type { FlowValues } from '@/qv/ordering/core/flowValues'

export function mergeMenuMealMethod(fields: FlowValues['menuMealMethod']) {
  DataControl.setValues('menuMealMethod', { ...DataControl.getValue('menuMealMethod'), ...fields })
}
