/*
 * Searches the stores of one city while the customer types. The text goes through two stages: what
 * is typed shows at once, and after a pause it becomes the keyword that triggers the request. With
 * nothing typed the page offers earlier searches, and pressing one fills in the text and takes the
 * same path. A keyword enters the history when it is submitted or when a store is chosen from its
 * results.
 */
import { useCallback, useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { StoreRequestService } from '@/common/stores-core/StoreRequestService'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { StoreList } from '@/common/storesModules/card/StoreList'
import { PageBar } from '@/common/storesModules/components/PageBar'
import { StorePopups } from '@/common/storesModules/pop/StorePopups'
import { SearchBar } from '@/common/storesModules/search/SearchBar'
import { StoreHistory } from '@/common/storesModules/search/StoreHistory'
import { useSearchHistory } from '@/common/storesModules/services/searchHistory'
import { useStorePage } from '@/common/storesModules/services/useStorePage'
import { fromCustomer, withoutDistances } from '@/common/storesModules/services/whereabouts'
import { usePage } from '@/platform/navigation/PageContext'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { EmptyView } from '@/qv/stores/components/EmptyView'

/**
 * Milliseconds without a change of the text before it is searched for.
 */
const typingPause = 300

/**
 * An empty keyword makes no request. Distances are kept only if the searched city is the one the
 * customer was located in; for another city, or when no located city is known, they are taken out.
 */
async function search(cityCode: string, keyword: string) {
  if (!keyword) return undefined
  const { data } = await StoreRequestService.searchByCityCodeAndKeyword({
    cityCode,
    keyword,
    ...fromCustomer(),
  })
  const isHere = (await storesHelper.getData('gpsCity'))?.cityCode === cityCode
  return isHere ? (data?.stores ?? []) : withoutDistances(data?.stores)
}

export default function StoreSearchPage() {
  const cityCode = String(usePage()?.options.citycode ?? '')
  const page = useStorePage()
  const history = useSearchHistory()
  const [text, setText] = useState('')
  const [keyword, setKeyword] = useState('')
  const typed = text.trim()
  // useCallback keeps the same function until city or keyword changes, so typing alone does not
  // hand useAnswer a new search.
  const {
    state,
    value: stores = [],
    retry,
  } = useAnswer(useCallback(() => search(cityCode, keyword), [cityCode, keyword]))

  // Each change clears the timer before it. If "a" is typed at 0 ms and "ab" at 100 ms, only "ab"
  // becomes the keyword, at 400 ms. Clearing the field needs no pause, so its delay is 0.
  useEffect(() => {
    const timer = setTimeout(() => setKeyword(typed), typed ? typingPause : 0)
    return () => clearTimeout(timer)
  }, [typed])

  // The order of the checks matters. During the typing pause the answer still belongs to the
  // previous keyword, so a difference between keyword and typed counts as waiting; otherwise old
  // stores, an old failure or the empty view would show under the new text.
  function result() {
    if (!typed)
      return <StoreHistory keywords={history.keywords} onItemPressed={setText} onClear={history.clear} />
    if (state === 'waiting' || keyword !== typed)
      return <ActivityIndicator aria-label="搜索中" color={colors.textFaint} style={styles.searching} />
    if (state === 'failed') return <LoadFailed text="没有搜索成功" onRetry={retry} />
    if (stores.length === 0)
      return (
        <View>
          <EmptyView
            texts="没有找到相关餐厅，换个词试试吧"
            imgStyle={styles.picture}
            txtStyle={styles.line}
          />
        </View>
      )
    return (
      <StoreList
        plain
        title="搜索结果"
        stores={stores}
        keywords={keyword}
        onSelect={(store) => {
          // Added before the store is selected, so the keyword is remembered whatever comes of the
          // selection.
          history.add(keyword)
          return page.selectStore(store)
        }}
      />
    )
  }

  // Submitting only records the text, as the search itself starts from the timer; blank input is
  // not recorded.
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.surface}
      renderModelContent={<StorePopups page={page} />}
    >
      <PageBar title="搜索餐厅" />
      <SearchBar
        autoFocus
        placeholder="搜索餐厅名称或地址"
        value={text}
        onChange={setText}
        onSubmit={() => typed && history.add(typed)}
      />
      {result()}
    </BasePage>
  )
}

const styles = StyleSheet.create({
  searching: { height: ypx(60), marginTop: ypx(150) },
  picture: { width: ypx(92), height: ypx(64), marginTop: ypx(126) },
  line: { marginBottom: ypx(12), color: '#aaa' },
})
