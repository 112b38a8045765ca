import { createSlice, store } from '@/common/base-core/store'

/** What is fetched while the app starts, for the first page that needs it. */
const preload = createSlice({
  name: 'preload',
  initialState: { nearStoresData: null as unknown },
  reducers: {
    /** What a search for the stores near the customer answered; null once it is used. */
    savePreloadNearStoreListData(draft, { payload }: { type: string; payload: unknown }) {
      draft.nearStoresData = payload
    },
  },
})

declare module '@/common/base-core/store/store' {
  interface Slices {
    preload: { nearStoresData: unknown }
  }
}

store.injectReducer(preload)

export const { savePreloadNearStoreListData } = preload.actions
