import { type ReactNode, useCallback, useEffect, useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import type { ActionName } from '@/qv/stores/card/ActionButtons'
import { StoreItem } from '@/qv/stores/card/StoreItem'
import showStoreTip from '@/qv/stores/card/showStoreTip'
import { EmptyView } from '@/qv/stores/components/EmptyView'
import { FilterBar } from '@/qv/stores/components/FilterBar'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { SceneBar } from '@/qv/stores/components/SceneBar'
import { SecondTabs } from '@/qv/stores/components/SecondTabs'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { storesLogin } from '@/qv/stores/services/storesLogin'
import { ConfirmBar, type SecondButton } from './ConfirmBar'
import { type Selection, STORE_UNAVAILABLE, selectionOf, TAB, usablePlace } from './selection'
import { TopTabs } from './TopTabs'
import { type StoreList, type StoreListSource, useStoreList } from './useStoreList'

interface StorePickerProps extends StoreListSource {
  sceneType?: string
  showTabs: boolean
  /** Of the marked store or counter. */
  storeCode?: string
  /** Over the list. */
  notice?: ReactNode
  /** Stands for `nearby` when that holds no store. */
  empty: ReactNode
  secondButton?: SecondButton
  confirmTitle?: string
  onSelectStore(store: StoreRecord, storeCode: string): void
  onConfirm(selection: Selection): unknown
}

const _storeActionBtns: ActionName[] = ['heart']
const withPhone: ActionName[] = ['heart', 'tel']

function NoStores({ list, empty }: { list: StoreList; empty: ReactNode }) {
  if (list.state === 'waiting')
    return (
      <View style={styles.waiting}>
        <SkeletonRows count={5} />
      </View>
    )
  if (list.state === 'failed') return <LoadFailed text="餐厅没有加载出来" onRetry={list.retry} />
  if (list.currentTab !== TAB.FAVORITES) return empty
  if (list.favorites?.isGuest)
    return <ListEmpty texts="登录后可查看常去和收藏的餐厅" action="立即登录" onPress={storesLogin} />
  if (list.favorites?.items.length) return <EmptyView texts="没有符合筛选条件的餐厅" />
  return <EmptyView texts={'还没有常去或收藏的餐厅\n点亮爱心，下次点餐更方便'} />
}

/** Stores to choose from, under their tabs, and the button that settles the choice. */
export function StorePicker(props: StorePickerProps) {
  const { sceneType, showTabs, storeCode, notice, empty, secondButton, confirmTitle } = props
  const list = useStoreList(props)
  const marked = list.stores.find((store) => storesUtils.findPickupStore(store, storeCode))
  const selection = marked && selectionOf(marked, storeCode, list)
  const confirm = useOneAtATime(() => selection && props.onConfirm(selection))

  const onSelectStore = useLatest(props.onSelectStore)
  const onItemPressed = useCallback((store: StoreRecord, code = usablePlace(store)?.storecode) => {
    if (!code) return toastInMiddle(STORE_UNAVAILABLE)
    onSelectStore.current(store, code)
    void showStoreTip(store.storecode)
  }, [])

  const scroller = useRef<FlatList<StoreRecord>>(null)
  const shown = list.stores.map(({ storecode }) => storecode).join()
  useEffect(() => {
    if (shown) scroller.current?.scrollToOffset({ offset: 0, animated: false })
  }, [shown])

  return (
    <>
      {showTabs && <TopTabs tabs={list.displayTabs} current={list.currentTab} onPress={list.showTab} />}
      {showTabs && list.displaySecondTabs.length > 0 && (
        <SecondTabs tabs={list.displaySecondTabs} current={list.secondTab} onPress={list.showSecondTab} />
      )}
      {list.stores.length > 0 && notice}
      {list.currentTab === TAB.FAVORITES && list.favorites?.isCustomerApiDemotion && (
        <SceneBar text="当前访问人数较多，常去和收藏的餐厅可能显示不全，请稍后再试" />
      )}
      <FlatList
        ref={scroller}
        data={list.stores}
        extraData={storeCode}
        keyExtractor={({ storecode }) => storecode}
        initialNumToRender={6}
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          showTabs ? (
            <FilterBar
              items={list.storeLabels}
              selectedFilter={list.selectedFilter}
              onFilter={list.onFilter}
            />
          ) : null
        }
        ListEmptyComponent={<NoStores list={list} empty={empty} />}
        renderItem={({ item }) => (
          <StoreItem
            store={item}
            btns={!showTabs && item.phone ? withPhone : _storeActionBtns}
            sceneType={sceneType}
            selectedCode={item === marked ? storeCode : undefined}
            onItemPressed={onItemPressed}
          />
        )}
      />
      <ConfirmBar {...{ selection, secondButton, confirmTitle }} onConfirm={confirm} />
    </>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.page },
  content: { flexGrow: 1, paddingBottom: ypx(12) },
  waiting: { flexGrow: 1, backgroundColor: colors.surface },
})
