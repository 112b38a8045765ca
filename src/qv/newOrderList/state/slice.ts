import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { HostUser } from '@/platform/host/contract'
import { TAB } from '@/qv/newOrderList/constants'
import type { AppendRule } from '@/qv/newOrderList/records/formatOrderList'
import type { ListedOrder } from '@/qv/newOrderList/records/items'
import type { ButtonTable } from '@/qv/newOrderList/service/contentFiles'
import type { TabRecord } from '@/qv/newOrderList/wire'
import { type PageParams, readPageParams } from './pageParams'

export interface OrderListState extends AppendRule {
  pageParams: PageParams
  userInfo: HostUser | undefined
  cmsTab: TabRecord[]
  cmsButton: ButtonTable
  /** The content files could be read. */
  isConfigured: boolean
  orderImageDomain: Record<string, string | undefined>
  zapStypeConfig: Record<string, string> | undefined
  selectTab: number
  orderList: ListedOrder[]
  /** Of the new order for which the list began at its top last. One that comes while it is read moves nothing. */
  newestId: string | undefined
  /** The first page is on its way. */
  loading: boolean
  loadMore: boolean
  loadMoreErr: boolean
  currentListHasMore: boolean
  /** What it means if the list is empty. */
  emptyType: '' | 'login' | 'networkErr' | 'nodata'
  /** The list is the stored copy of an earlier one. */
  showCache: boolean
  showScanConfirm: boolean
  scanParams: Record<string, string>
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    qvNewOrderList: OrderListState
  }
}

const initialState: OrderListState = {
  pageParams: readPageParams(),
  userInfo: undefined,
  cmsTab: [],
  cmsButton: {},
  isConfigured: false,
  orderImageDomain: {},
  zapStypeConfig: undefined,
  appendStoreCodes: [],
  appendStoreSwitch: '',
  appendTimeLimit: 5,
  selectTab: 0,
  orderList: [],
  newestId: undefined,
  loading: true,
  loadMore: false,
  loadMoreErr: false,
  currentListHasMore: true,
  emptyType: '',
  showCache: false,
  showScanConfirm: false,
  scanParams: {},
}

const slice = createSlice({
  name: 'qvNewOrderList',
  initialState,
  reducers: {
    setMultipleValues(draft, { payload }: Action<Partial<OrderListState>>) {
      Object.assign(draft, payload)
    },
  },
})

store.injectReducer({ qvNewOrderList: slice.reducer })

export const orderListState = (): OrderListState => store.getState().qvNewOrderList

export const useOrderList = <Field extends keyof OrderListState>(field: Field): OrderListState[Field] =>
  useAppSelector((state) => state.qvNewOrderList[field])

export function setMultipleValues(fields: Partial<OrderListState>) {
  store.dispatch(slice.actions.setMultipleValues(fields))
}

export const initialization = () => setMultipleValues(initialState)

export function removeAppendButton(orderId: string) {
  const { orderList } = orderListState()
  setMultipleValues({
    orderList: orderList.map((item) => (item.orderId === orderId ? { ...item, showAppend: false } : item)),
  })
}

/** What stands before the names of an order's pictures. */
export const imageDomainOf = (orderType: number, { orderImageDomain } = orderListState()) =>
  orderImageDomain[orderType === TAB.DELIVERY ? 'delivery' : 'takeout']
