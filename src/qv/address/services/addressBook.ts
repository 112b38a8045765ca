import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { actions, getAddressState } from '@/qv/address/core'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { safeDecodeURI } from './addressUtils'

/** What the popup and the management page both do with saved addresses. */

/** Tells the customer when there is none. */
export function hasRoomForAddress(): boolean {
  const { addressList, addressMaxNumber = 10 } = getAddressState()
  if (addressList.length < addressMaxNumber) return true
  toastInMiddle('对不起！您的送餐地址条数已到达上限！如有需要请修改其他送餐地址！')
  return false
}

/** The edit page's parameters. The label travels as `tag`: a route's `label` is its business line. */
export const editParams = ({ label, ...address }: DeliveryAddress) => ({
  ...address,
  mainAddress: safeDecodeURI(address.mainAddress),
  supplementalAddress: safeDecodeURI(address.supplementalAddress),
  name: safeDecodeURI(address.name),
  tag: label,
})

async function handleConfirmDelete({ id }: DeliveryAddress) {
  // The request layer tells of a failure.
  if (await actions.deleteUserAddress(id).catch(() => false)) toastInMiddle('删除成功')
}

export function handleDelete(address: DeliveryAddress) {
  const color = ThemeColorManager.getPrimaryColor()
  layoutService.confirm({
    title: '',
    content: '您是否要删除地址？',
    ctnFontStyle: { fontSize: rpx(32), fontWeight: '500', color: colors.text },
    top3DotsColor: color,
    btnText: '确认',
    btnStyle: { backgroundColor: color },
    lessBtnStyle: { borderColor: color },
    lessBtnFontStyle: { color },
    onBtnClick: () => void handleConfirmDelete(address),
  })
}
