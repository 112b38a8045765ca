import { ChooseGiftHost } from '@tableKit/chooseGift/ChooseGiftHost'
import { CollectOrderHost } from '@tableKit/collectOrder/CollectOrderHost'
import { DiscountCenterHost } from '@tableKit/coupon/DiscountCenterHost'
import { Beans } from '@tableKit/kit/Beans'
import { SinglePageHost } from '@tableKit/singlePage/SinglePageHost'
import { StyleSheet } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { QVSearchInput } from '@/qv/common-components/common/QVSearchInput'
import { FindHeader } from '@/qv/common-components/common/search/FindHeader'
import { SearchWords } from '@/qv/common-components/common/search/SearchWords'
import { ShoppingCart } from './cart/ShoppingCart'
import { SingleDetail } from './layers/SingleDetail'
import { FoundFoods } from './search-parts/FoundFoods'
import { useTableSearch } from './search-parts/useTableSearch'

/** Finds dishes of the table's menu by a word; what is found goes into the same cart. */
export default function MenuSearchPage() {
  const page = useTableSearch()
  const { iptValue, fieldKey, historyList, answer, context, searchData } = page
  useBackAction(Boolean(answer), page.back)
  // The field searches for its `initValue`, which therefore follows every keystroke.
  const renderSearch = () => (
    <QVSearchInput
      key={fieldKey}
      autoFocus={fieldKey === 0}
      initValue={iptValue}
      onInputFocus={page.keyboardDidShowHandler}
      onSearchInput={page.inputValueChange}
      onClearClick={page.cleanIpt}
      onSearchClick={searchData}
      onEmptySearch={() => searchData('')}
    />
  )
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<FindHeader cuntomHeader={renderSearch} onBackClick={page.back} />}
      renderModelContent={layers}
    >
      {!answer ? (
        <SearchWords
          title="历史搜索"
          words={historyList}
          onWord={page.setHisIpt}
          onDelete={page.cleanStorage}
        />
      ) : answer.failed ? (
        <CommonErrorView
          titleArr={['网络开小差了，请重试一下～']}
          btnArr={[{ text: '重试一下', handler: () => searchData(answer.word) }]}
          containerStyle={styles.failed}
        />
      ) : (
        <FoundFoods key={answer.word} foods={answer.list} context={context} />
      )}
    </BasePage>
  )
}

const layers = (
  <>
    <ShoppingCart page="search" />
    <DiscountCenterHost fromPageName="menu" />
    <CollectOrderHost />
    <SingleDetail />
    <SinglePageHost />
    <ChooseGiftHost />
    <Beans />
  </>
)

const styles = StyleSheet.create({
  failed: { marginTop: rpx(200) },
})
