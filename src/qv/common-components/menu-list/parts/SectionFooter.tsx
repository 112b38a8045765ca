/*
 * Chooses the fold buttons under a section and passes their wishes on to the parent. Earlier
 * purchases have their own button; other sections may show two, the sold-out fold above the
 * general one.
 */
import { BuyHistoryMoreButton } from '@/qv/common-components/menu-list/buy-history/BuyHistoryMoreButton'
import { showsSoldOutFold } from '@/qv/common-components/menu-list/geometry'
import type { MenuSection } from '@/qv/common-components/menu-list/menuSection'
import { MenuListMoreButton } from './MenuListMoreButton'
import { MenuSoldOutMore } from './MenuSoldOutMore'

interface SectionFooterProps {
  section: MenuSection
  brand?: string
  onShowMore(unfold: boolean): void
  onShowMoreSoldOut(show: boolean): void
}

/** The buttons that fold and unfold a section. */
export function SectionFooter({ section, brand, onShowMore, onShowMoreSoldOut }: SectionFooterProps) {
  const { isGuessYouLike, showMoreBtn, showAll, nameCn } = section
  // Returning here means that such a section gets no sold-out fold, whatever its other flags say.
  // Without showMoreBtn it draws nothing.
  if (isGuessYouLike)
    return (
      showMoreBtn && <BuyHistoryMoreButton isShowMoreBought={showAll} brand={brand} onBtnClick={onShowMore} />
    )
  return (
    <>
      {showsSoldOutFold(section) && (
        <MenuSoldOutMore isShowAll={section.isShowAllSoldOut} onShowMoreSoldOut={onShowMoreSoldOut} />
      )}
      {showMoreBtn && (
        <MenuListMoreButton isShowMore={showAll} brand={brand} iconName={nameCn} onBtnClick={onShowMore} />
      )}
    </>
  )
}
