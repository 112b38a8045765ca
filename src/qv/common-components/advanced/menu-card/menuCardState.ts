import type { Card } from './menuCardProps'
import type { ArrivalReminder, MenuProduct } from './menuProduct'

export const isInSearch = ({ source_page }: Pick<Card, 'source_page'>) => source_page === 'search_results'

export const countOf = ({ item, productCountMap }: Card) => productCountMap?.[item.linkId] ?? 0

/** Whether a product is out of stock, and what its card offers then. */
export function getMenuCardState({ item, cardRuntimeContext }: Pick<Card, 'item' | 'cardRuntimeContext'>) {
  const { disabledStatus = '0' } = item
  const isSoldOut = String(disabledStatus) !== '0' || item.isSoldOut === true
  return {
    isSoldOut,
    showButton: isSoldOut && !cardRuntimeContext?.isEnterprise && !cardRuntimeContext?.isOrderSecretary,
    overlayText: '补货中',
    buttonText: '查看有货餐厅',
  }
}

/** Nothing can be added. */
export const isBlocked = (card: Pick<Card, 'item' | 'source_page'>) =>
  isInSearch(card) ? Boolean(card.item.buttonInfo?.disable) : getMenuCardState(card).isSoldOut

/** Set meals and products with choices have no detail page of their own. */
export const canOpenArrivalReminderSingleDetail = (item: MenuProduct, isDirect: boolean) =>
  isDirect && item.productItemType !== 'MEAL_FIXED' && !(item.menuFlag === 'S' && item.menuFlagType === '1')

export function getArrivalReminderEntryState(reminder?: ArrivalReminder) {
  if (!reminder?.show) return undefined
  const subscribed = Boolean(reminder.subscribed)
  return {
    buttonText: reminder.buttonText,
    subscribed,
    showIcon: !subscribed,
    centerContent: !subscribed && reminder.notificationChannel === false,
    pending: Boolean(reminder.pending),
    disabled: Boolean(reminder.disabled || reminder.pending),
  }
}
