import { nav } from '@/common/base-core/nav'
import { inOwnWords } from '@/common/base-core/ownWords'
import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'
import { becomeEmployee } from '@/qv/enterprise/state/becomeEmployee'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { OTHER_PAGES } from './pageNames'

const FOUND_BY_SEARCH = 1

/** Joins the customer to a company and shows how that ended. Without an answer the page stays, for another try. */
export async function joinCompany({ enterpriseCode = '', enterpriseName = '' }: EnterpriseRecord) {
  const { isJoined, isGuest, isRefused, message } = await becomeEmployee({
    enterpriseCode,
    bindSource: FOUND_BY_SEARCH,
  })
  if (isGuest) return
  if (!isJoined && !isRefused) return toastInMiddle('网络不稳定，没有收到结果，请再试一次')
  await nav.redirectTo(OTHER_PAGES.IDENTIFY, {
    result: isJoined ? 'success' : 'fail',
    enterpriseName: inOwnWords(enterpriseName),
    tip: isJoined ? '' : inOwnWords(message),
  })
}
