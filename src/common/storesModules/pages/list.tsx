/*
 * Main page for choosing a store, with a tab for the listed stores and one for the favourites.
 * useListedStores supplies the city and its stores, useFavorites the collected ones, and content
 * picks what to show from the tab, the lists and their loading state. A chosen store goes to
 * page.selectStore, and StorePopups draws from that same page object. Search, cities and map are
 * opened as pages of their own.
 */
import { useEffect, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { actions } from '@/common/stores-core/slice'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { StoreList } from '@/common/storesModules/card/StoreList'
import { HintBar } from '@/common/storesModules/components/HintBar'
import { Icon } from '@/common/storesModules/components/Icon'
import { MenuButton, PageBar } from '@/common/storesModules/components/PageBar'
import { SectionTabs } from '@/common/storesModules/components/SectionTabs'
import { RefreshButton, StorePlaceholder } from '@/common/storesModules/components/StorePlaceholder'
import { StorePageNames } from '@/common/storesModules/constants'
import { StorePopups } from '@/common/storesModules/pop/StorePopups'
import { SearchBar } from '@/common/storesModules/search/SearchBar'
import { loadFavorites, useFavorites } from '@/common/storesModules/services/favorites'
import { useListedStores } from '@/common/storesModules/services/useListedStores'
import { useSkipToNearest } from '@/common/storesModules/services/useSkipToNearest'
import { openDelivery, useStorePage } from '@/common/storesModules/services/useStorePage'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'

type Tab = 'stores' | 'favorites'

/**
 * Favourites are loaded only after the login has succeeded; a rejected login skips the loading.
 */
const signIn = () => baseAuth.login().then(loadFavorites)

export default function StoreListPage() {
  const options = usePage<Record<string, string>>()?.options
  // Copies the page's parameters into the shared state, again whenever the options object changes.
  // The void makes the effect return nothing, as React would take a returned value for a cleanup.
  useEffect(() => void actions.setUrlParams({ ...options }), [options])
  const page = useStorePage()
  const { state, city, stores = [], isAroundCustomer, retry } = useListedStores()
  // Three cases are kept apart: undefined while the stores are still loading, an empty list when
  // they are not around the customer, and otherwise the stores themselves. Passing an empty list
  // too early would look like a final answer.
  useSkipToNearest(
    page,
    state === 'waiting' ? undefined : isAroundCustomer ? stores : [],
    options?.preorderABSwitch,
  )
  // Null and undefined differ below: only null brings up the hint to log in, while an undefined
  // user gets neither that hint nor the one for delivery.
  const user = useAppSelector((all) => all.storemodule.user)
  const favorites = useFavorites()
  const [tab, setTab] = useState<Tab>('stores')

  const openCities = useOneAtATime(() => nav.navigateTo(StorePageNames.cities))
  // Search needs a city code, so without a city this leads to the choice of cities instead.
  const openSearch = useOneAtATime(() =>
    city ? nav.navigateTo(StorePageNames.search, { citycode: city.cityCode }) : openCities(),
  )

  // Relies on at least one listed store, since it spreads stores[0]; the button that calls it is
  // drawn only when the list is not empty.
  function openMap() {
    if (isAroundCustomer) return nav.navigateTo(StorePageNames.map, { citycode: city?.cityCode })
    // Far from the customer the map shows what is listed here.
    storesHelper.setData({
      mapViewStore: {
        ...stores[0],
        reminders: { ...stores[0].reminders, dense: false },
        nearByStoreObj: stores.slice(1),
      },
    })
    // The store has to be set before this navigation, because nearby set to 'store' makes the
    // map's loadStores read mapViewStore instead of searching. With A, B and C listed, it finds a
    // copy of A that carries B and C as its neighbours.
    return nav.navigateTo(StorePageNames.map, { nearby: 'store', citycode: city?.cityCode })
  }

  function content() {
    const shown = tab === 'favorites' ? favorites.stores : stores
    // Stores at hand win over any waiting or failed state. The key holds tab and city, so a change
    // of either mounts a new list rather than keeping the old one's inner state.
    if (shown.length > 0)
      return <StoreList key={`${tab}_${city?.cityCode}`} stores={shown} onSelect={page.selectStore} />
    if (tab === 'favorites' && favorites.isFailed)
      return <LoadFailed text="收藏的餐厅没有加载出来" onRetry={loadFavorites} />
    // Ends the favourites tab here, so the states checked below concern only the listed stores.
    if (tab === 'favorites')
      return (
        <StorePlaceholder
          img="nothing"
          desc={user ? '还没有收藏的餐厅\n左滑餐厅即可收藏' : '登录后查看收藏的餐厅'}
        />
      )
    if (state === 'waiting') return <SkeletonRows />
    if (state === 'failed') return <LoadFailed text="餐厅没有加载出来" onRetry={retry} />
    // Loading is over and the list is empty: either the city has no stores, or there is no city at
    // all, and only then is locating again offered.
    return (
      <StorePlaceholder
        img={city ? 'nothing' : 'nowhere'}
        desc={city ? '附近暂无餐厅' : '暂未获取到定位\n请开启定位，或手动选择城市'}
      >
        {!city && <RefreshButton title="重新定位" onPress={retry} />}
        <RefreshButton title="选择城市" onPress={openCities} />
      </StorePlaceholder>
    )
  }

  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor="#f2f2f2"
      renderModelContent={<StorePopups page={page} />}
    >
      <PageBar title="选择餐厅" />
      <SearchBar
        placeholder="搜索餐厅名称或地址"
        city={{ name: city?.cityNameZh ?? '城市', onPress: openCities }}
        onPress={openSearch}
      >
        {stores.length > 0 && (
          <MenuButton label="地图" onPress={openMap}>
            <Icon type="map" size={22} color="#333" />
          </MenuButton>
        )}
      </SearchBar>
      {user === null && (
        <HintBar text="登录后可查看收藏的餐厅" action="立即登录" color={colors.brand} onPress={signIn} />
      )}
      {user && <HintBar text="不想出门？美味送到家" action="叫外送" color="#ff7d0d" onPress={openDelivery} />}
      <SectionTabs<Tab>
        tabs={[
          { type: 'stores', title: '附近餐厅' },
          { type: 'favorites', title: '我的收藏' },
        ]}
        current={tab}
        onChange={setTab}
      />
      {content()}
    </BasePage>
  )
}
