import { diner } from '@table/state/global/slice'
import { thirdIdOf } from '@table/utils/thirdId'
import { baseAuth } from '@/common/auth/baseAuth'
import { appService } from '@/common/base-core/hostServices'
import { register } from '@/common/base-core/moduleRegistry'

/** Whoever sat at the table, signed in or not. */
export default async function getUserInfo() {
  const [user, device] = await Promise.all([baseAuth.getUser(), appService?.getDeviceInfo()])
  return {
    ...user,
    thirdId: thirdIdOf(device?.deviceId),
    memberLevel: diner().memberLevel ?? '',
    userCode: user?.su?.userCode,
  }
}

register('tableorderingExtraWarehouseSlotsGetUserInfo', { default: getUserInfo })
