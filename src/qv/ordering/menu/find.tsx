import { useEffect } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { oneAtATime } from '@/platform/oneAtATime'
import { QVSearchInput } from '@/qv/common-components/common/QVSearchInput'
import { FindHeader } from '@/qv/common-components/common/search/FindHeader'
import { SearchWords } from '@/qv/common-components/common/search/SearchWords'
import { ORDERING_PAGES, PAGE_TYPE, SCREEN } from '@/qv/ordering/core/constants'
import { CouponLayers } from '@/qv/ordering/discount/CouponLayers'
import { ProductLayers } from '@/qv/ordering/layers/ProductLayers'
import { CloseDownBar } from '@/qv/ordering/ordering/CloseDownBar'
import { InvalidItemModal } from '@/qv/ordering/ordering/InvalidItemModal'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'
import { backToMenu } from './cart/cartPages'
import { ShoppingCartBox } from './cart/ShoppingCartBox'
import { FlyToCart } from './FlyToCart'
import { FindView } from './find-parts/FindView'
import { useMenuSearch } from './find-parts/useMenuSearch'

const leave = oneAtATime(() => backToMenu('find'))

/** Searches the store's menu by a word; what is found goes into the same cart as on the menu. */
export default function MenuFindPage() {
  const { findKeyWord, fieldKey, historys, answer, search, onSearchInput, tagSearch, openDeleteModal } =
    useMenuSearch()
  const suggested = useAppSelector((state) => state.menu_data.wordLinks?.words)
  useEffect(openCloseTipDown, [])

  // The field searches for its `initValue`, which therefore follows every keystroke.
  const renderSearch = () => (
    <QVSearchInput
      key={fieldKey}
      autoFocus={fieldKey === 0}
      initValue={findKeyWord}
      onSearchInput={onSearchInput}
      onSearchClick={search}
    />
  )
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<FindHeader cuntomHeader={renderSearch} onBackClick={leave} />}
      renderModelContent={layers}
    >
      <CloseDownBar look="menu" />
      {answer ? (
        <FindView answer={answer} getFindList={() => search(answer.word)} />
      ) : (
        <>
          <SearchWords title="历史搜索" words={historys} onWord={tagSearch} onDelete={openDeleteModal} />
          <SearchWords title="热门搜索" words={suggested} onWord={tagSearch} />
        </>
      )}
    </BasePage>
  )
}

const layers = (
  <>
    <ShoppingCartBox page="find" />
    <InvalidItemModal page={ORDERING_PAGES.FIND} />
    <CouponLayers screen={SCREEN.FIND} />
    <ProductLayers pageType={PAGE_TYPE.FIND} />
    <FlyToCart screen={SCREEN.FIND} />
  </>
)
