import { useEffect, useState } from 'react'
import { getArea } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { Together } from '@/platform/components/Unfolding'
import { GLOBAL_FILTER } from '@/qv/common-components/menu-list/constants'
import type { QVMenuListProps, TopAreaProps } from '@/qv/common-components/menu-list/menuListProps'
import { QVMenuList } from '@/qv/common-components/menu-list/QVMenuList'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { useGlobalCompRef } from '@/qv/ordering/core/layerHooks'
import { useShopCartHeight } from '@/qv/ordering/menu/cart/cartGeometry'
import { MenuHeader } from '@/qv/ordering/menu/header/MenuHeader'
import { RedPacketEntry } from '@/qv/ordering/menu/header/RedPacketEntry'
import { useProductListProps } from '@/qv/ordering/menu/useProductListProps'
import { onBannerClick } from './banners'
import { listActions } from './listActions'
import { useSections } from './useSections'

const MOST_RECOMMENDATION_STRIPS = 3
const noFilter = [GLOBAL_FILTER.ALL]

const renderTitle = () => <MenuHeader />
// It scrolls away with the list: as a part of the title it would leave a gap when that hides.
const renderRedPacket = () => (
  <Together>
    <RedPacketEntry />
  </Together>
)

/** The store's menu, under the line that says where the order goes. */
export function MenuListArea({ cube }: { cube?: TopAreaProps }) {
  const [list, setList] = useState<QVMenuList | null>(null)
  useGlobalCompRef('menuListComponent', list)
  useEffect(() => {
    DataControl.setValues('menu_list_load_status', 'done')
  }, [])

  const sections = useSections()
  const cards = useProductListProps(SCREEN.MENU)
  const menu = useAppSelector((state) => state.menu_data)
  const selectedIds = DataControl.getValue('filterSelectedIds') ?? noFilter
  const shopCartheight = useShopCartHeight()
  const { top, titleBarHeight } = getArea()
  return (
    <QVMenuList
      ref={setList}
      {...cards}
      {...listActions}
      menuData={sections}
      menuFilterVos={menu.menuFilterVos}
      gFselectedIds={selectedIds}
      gFilterName={menu.menuFilterVos.find(({ id }) => id === selectedIds[0])?.filterName}
      fVersion={menu.fVersion}
      menuFilterAb={DataControl.getValue('menuFilterAb')}
      primaryCategoryStyleAB={DataControl.getValue('primaryCategoryStyleAB')}
      isTakeout={!DataControl.isDeliveryBrand()}
      classificationSize
      bannerList={menu.swiperBannerList}
      onBannerClick={onBannerClick as QVMenuListProps['onBannerClick']}
      aiRecommendData={menu.aiRecommendData}
      aiRecommendNum={MOST_RECOMMENDATION_STRIPS}
      pepperyId={menu.totalPriceInfo.pepperyId}
      styleInfo={{ shopCartheight, otherHeight: top + titleBarHeight }}
      renderTitleContent={renderTitle}
      renderTopContent={renderRedPacket}
      {...cube}
    />
  )
}
