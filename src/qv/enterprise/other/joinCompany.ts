import { nav } from '@/common/base-core/nav'
import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'
import { becomeEmployee } from '@/qv/enterprise/state/becomeEmployee'
import { OTHER_PAGES } from './pageNames'

const FOUND_BY_SEARCH = 1

/** Joins the customer to a company and shows how that ended. */
export async function joinCompany({ enterpriseCode = '', enterpriseName = '' }: EnterpriseRecord) {
  const { isJoined, isRefused, message } = await becomeEmployee({
    enterpriseCode,
    bindSource: FOUND_BY_SEARCH,
  })
  await nav.redirectTo(OTHER_PAGES.IDENTIFY, {
    result: isJoined ? 'success' : 'fail',
    enterpriseName,
    tip: isJoined || isRefused ? message : '网络不稳定，没有收到结果',
  })
}
