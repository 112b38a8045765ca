/*
 * Turns one product of the list into its row. A section of earlier purchases gets low rows with a
 * header over the first; other sections get the full card, with the class's pictures above the
 * first product and a strip of recommendations below where there are some. The row holds no state:
 * products, counts and settings come from the menu's props, and taps go to the list's handlers. It
 * also announces through the event centre that the menu has loaded.
 */
import { useEffect } from 'react'
import type { RowAddress } from '@/platform/components/sectioned-list/sectionLayout'
import { eventCenter } from '@/platform/events'
import { ornament } from '@/platform/ornament'
import type { CardFlash } from '@/qv/common-components/advanced/menu-card/menuCardProps'
import { QVMenuCard } from '@/qv/common-components/advanced/menu-card/QVMenuCard'
import { BuyHistoryListHeader } from '@/qv/common-components/menu-list/buy-history/BuyHistoryListHeader'
import { BuyHistoryListItem } from '@/qv/common-components/menu-list/buy-history/BuyHistoryListItem'
import { recommendedAfter } from '@/qv/common-components/menu-list/geometry'
import type { MenuListBase } from '@/qv/common-components/menu-list/MenuListBase'
import { cardSettingOf, type QVMenuListProps } from '@/qv/common-components/menu-list/menuListProps'
import type { MenuSection, MenuSectionItem } from '@/qv/common-components/menu-list/menuSection'
import { CategoryBanner } from './CategoryBanner'

/**
 * Adds the event's name to the shared type, so that the trigger below compiles. The empty tuple
 * means that it carries no arguments.
 */
declare module '@/platform/events' {
  interface AppEvents {
    ON_MENU_LIST_LOAD_DONE: []
  }
}

/**
 * The strip's module comes through a dynamic import, so this file does not pull it in with its
 * static ones.
 */
const AiRecommendList = ornament(() => import('@/qv/common-components/menu-list/recommend/AiRecommendList'))

interface ProductRowProps extends RowAddress {
  item: MenuSectionItem
  section: MenuSection
  menu: QVMenuListProps
  handlers: Pick<
    MenuListBase<never>,
    `onMenuItem${'Plus' | 'Minus' | 'ImageClick'}` | 'onPressItemNum' | 'pointTrack'
  >
  flash: CardFlash
}

/** A product's card, with what stands above and below it in its row. */
export function ProductRow({
  item,
  section,
  sectionIndex,
  itemIndex,
  menu,
  handlers,
  flash,
}: ProductRowProps) {
  // The menu counts as complete once its last section has a product; a missing or empty menu gives
  // false. Rows trigger the event on their own, also when they mount later, so listeners must bear
  // hearing it more than once.
  const isMenuComplete = Boolean(menu.menuData?.at(-1)?.data.length)
  useEffect(() => {
    if (isMenuComplete) eventCenter.trigger('ON_MENU_LIST_LOAD_DONE')
  }, [isMenuComplete])

  // Shared by the low row and the strip. The full card takes its settings from cardSettingOf
  // instead.
  const adding = {
    storeCode: menu.storeCode,
    defaultImg: menu.productDefaultImg,
    isDirectAdd: menu.isDirectAdd,
    onPlus: handlers.onMenuItemPlus,
    onMinus: handlers.onMenuItemMinus,
  }
  // This early return must stay below the effect, because React needs the same hooks in the same
  // order on each render.
  if (section.isGuessYouLike)
    return (
      <>
        {itemIndex === 0 && <BuyHistoryListHeader nameCn={section.nameCn} />}
        <BuyHistoryListItem
          {...adding}
          item={item}
          boughtIndex={itemIndex}
          count={menu.productCountMap?.[item.linkId] ?? 0}
          brand={menu.brand}
          isEnterprise={menu.isEnterprise}
          isOrderSecretary={menu.isOrderSecretary}
          onPressNum={handlers.onPressItemNum}
        />
      </>
    )

  const recommended = recommendedAfter(item, menu)
  // Later props win over the two spreads. With five products, itemIndex 4 is the section's last,
  // and the card's line goes away when a strip follows it.
  return (
    <>
      {itemIndex === 0 && !!section.bannerArr?.length && (
        <CategoryBanner
          bannerList={section.bannerArr}
          firstClassName={section.nameCn}
          gFilterName={menu.gFilterName}
          storeCode={menu.storeCode}
          onBannerClick={menu.onBannerClick}
        />
      )}
      <QVMenuCard
        {...cardSettingOf(menu)}
        {...flash}
        item={item}
        keyShowIndex={`${sectionIndex}-${itemIndex}`}
        isSectionLastItem={itemIndex === section.data.length - 1}
        isShowLine={recommended.length === 0}
        onImageClick={handlers.onMenuItemImageClick}
        onPlus={handlers.onMenuItemPlus}
        onMinus={handlers.onMenuItemMinus}
        onPressNum={handlers.onPressItemNum}
        pointTrack={handlers.pointTrack}
      />
      {recommended.length > 0 && (
        <AiRecommendList
          {...adding}
          recommendList={recommended}
          preProductId={item.linkId}
          productCountMap={menu.productCountMap}
          orderId={menu.orderId}
        />
      )}
    </>
  )
}
