import { nav } from '@/common/base-core/nav'
import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'
import { bindActions } from '@/qv/enterprise/state/actions'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { OTHER_PAGES } from './pageNames'

const FOUND_BY_SEARCH = 1

/** Joins the customer to a company and shows how that ended. */
export async function joinCompany({ enterpriseCode = '', enterpriseName = '' }: EnterpriseRecord) {
  const reply = await bindActions.bindEnterprise({
    enterpriseCode,
    bindSource: FOUND_BY_SEARCH,
    loginPhone: initialData().userInfo?.phone,
  })
  let isJoined = reply.code === 0
  // The answer may be lost of something that has been done.
  if (reply.code === undefined) {
    const { selectEnterprise } = await bindActions.doAuthUserForEnterprise()
    isJoined = selectEnterprise?.enterpriseCode === enterpriseCode
  }
  if (isJoined) await bindActions.setEnterpriseNearestStore()
  await nav.redirectTo(OTHER_PAGES.IDENTIFY, {
    result: isJoined ? 'success' : 'fail',
    enterpriseName,
    tip: isJoined ? '' : (reply.message ?? reply.msg ?? '网络不稳定，没有收到结果'),
  })
}
