/*
 * Opens an activity's detail page by name, passing only its id.
 */
import { nav } from '@/common/base-core/nav'

export const BANK_DETAIL = '@/qv/bankActive/bankDetail'

export const openActivity = ({ activityId }: { activityId?: string }) =>
  nav.navigateTo(BANK_DETAIL, { activityId })
