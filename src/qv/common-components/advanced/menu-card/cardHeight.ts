import type { MenuProduct } from './menuProduct'

export const CARD_HEIGHT = 260

type CardLines = Partial<MenuProduct> & { desc_in_line?: boolean; source_page?: string }

/** How high a card must be for what it says, in design units. */
export function get_meal_item_height(card: CardLines): { menu_card_height: number } {
  const lines = [
    card.name_in_second_line || card.hot_in_second_line || card.bought_flag_in_second_line,
    card.desc_in_line,
    card.promotionTip || card.lightningTake === '1',
    card.hotSaleLabel,
    card.allowOrderAlone === '0',
    card.prime_in_line || card.appPromoTips || card.discount_in_line,
  ].filter(Boolean).length
  if (lines < 4) return { menu_card_height: CARD_HEIGHT }
  if (card.source_page === 'search_results') return { menu_card_height: lines < 6 ? 334 : 378 }
  return { menu_card_height: lines < 5 ? 294 : 338 }
}
