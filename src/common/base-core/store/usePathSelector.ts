import { useSelector } from 'react-redux'
import { shallowEqual } from '@/common/base-core/hooks/shallowEqual'
import { tryCatch } from '@/common/base-core/utilities/async'
import { valueAt } from '@/common/base-core/utilities/valueAt'
import type { RootState } from './store'

type Selector<Value> = (state: RootState) => Value

/**
 * What the store holds at a path such as "order_detail.cmsData", or what a function finds there. The
 * component is drawn again only for a value that is not shallowly equal; where nothing is found, it gets
 * nothing.
 */
export function usePathSelector<Value = unknown>(path: string | Selector<Value>): Value {
  const select = typeof path === 'string' ? (state: RootState) => valueAt(state, path) : path
  return useSelector((state: RootState) => tryCatch(() => select(state), undefined), shallowEqual) as Value
}
