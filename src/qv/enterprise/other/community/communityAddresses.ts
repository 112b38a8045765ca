import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { BULK_DELIVERY, bulkDelivery } from '@/qv/address/services/bulkDelivery'
import { ADDRESS_PAGES } from '@/qv/address/services/pageNames'
import { deleteTrialAddressApi } from '@/qv/enterprise/api/enterpriseCalls'
import type { TrialAddress } from '@/qv/enterprise/api/wire'
import { bindActions, saveTrialAddress } from '@/qv/enterprise/state/actions'

/** What both the address page and the choice of an address do. */

bulkDelivery.save = async ({ id, latitude: lat, longitude: lng, ...address }) => {
  const { gbCityCode, mainAddress, supplementalAddress, name, phone, gender, storeCode, storeName } = address
  const isSaved = await saveTrialAddress({
    ...{ gbCityCode, mainAddress, supplementalAddress, name, phone, gender, storeCode, storeName, lat, lng },
    addressId: id,
  })
  if (!isSaved) return false
  layoutService.toast({ message: '保存成功', position: 'middle' })
  void bindActions.refreshTrialAddressList(true, true)
  return true
}

/** Opens the address form, for a new one when none is given. */
export const editCommunityAddress = ({ addressId, lat, lng, ...address }: Partial<TrialAddress> = {}) =>
  nav.navigateTo(ADDRESS_PAGES.EDIT, {
    pageType: BULK_DELIVERY,
    ...(addressId ? { ...address, id: addressId, latitude: lat, longitude: lng } : { add: true }),
  })

export async function deleteCommunityAddress({ addressId, mainAddress }: TrialAddress) {
  if (!(await oru.confirm('删除地址', `确认删除${mainAddress}吗？`, '取消', '删除'))) return
  const reply = await deleteTrialAddressApi({ addressId }).catch(() => undefined)
  if (reply?.code !== 0) return void oru.showToast('没有删除成功，请稍后再试')
  await bindActions.refreshTrialAddressList(true, true)
}

/** The order goes there from now on. */
export async function chooseCommunityAddress({ addressId }: TrialAddress): Promise<boolean> {
  const { code } = await bindActions.setDefaultTrialAddress({ addressId })
  if (code === 0) await bindActions.loadCommunityStore()
  return code === 0
}
