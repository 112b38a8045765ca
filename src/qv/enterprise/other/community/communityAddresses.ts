import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { BULK_DELIVERY, bulkDelivery } from '@/qv/address/services/bulkDelivery'
import { ADDRESS_PAGES } from '@/qv/address/services/pageNames'
import type { EnterpriseReply, TrialAddress } from '@/qv/enterprise/api/wire'
import { bindActions, saveTrialAddress } from '@/qv/enterprise/state/actions'

/** What both the address page and the choice of an address do. */

bulkDelivery.save = async ({ id, latitude: lat, longitude: lng, ...address }) => {
  const { gbCityCode, mainAddress, supplementalAddress, name, phone, gender, storeCode, storeName } = address
  const isSaved = await saveTrialAddress({
    gbCityCode,
    mainAddress,
    supplementalAddress,
    name,
    phone,
    gender,
    storeCode,
    storeName,
    lat,
    lng,
    addressId: id,
  })
  if (!isSaved) return false
  oru.showToast('保存成功')
  void bindActions.refreshTrialAddressList(true, true)
  return true
}

/** Opens the address form, for a new one when none is given. */
export const editCommunityAddress = ({ addressId, lat, lng, ...address }: Partial<TrialAddress> = {}) =>
  nav.navigateTo(ADDRESS_PAGES.EDIT, {
    pageType: BULK_DELIVERY,
    ...(addressId ? { ...address, id: addressId, latitude: lat, longitude: lng } : { add: true }),
  })

/** Says why a change has not come about. */
function isDone({ code, message, msg }: EnterpriseReply): boolean {
  if (code !== 0) oru.showToast(message ?? msg ?? '没有收到结果，请稍后再试')
  return code === 0
}

export async function deleteCommunityAddress(address: TrialAddress) {
  if (!(await oru.confirm('删除地址', `确认删除${address.mainAddress}吗？`, '取消', '删除'))) return
  isDone(await bindActions.deleteTrialAddress(address))
}

/** The order goes there from now on; false when it does not, and the customer has been told. */
export async function chooseCommunityAddress({ addressId }: TrialAddress): Promise<boolean> {
  const reply = await bindActions.setDefaultTrialAddress({ addressId })
  if (!isDone(reply)) return false
  await bindActions.loadCommunityStore()
  return true
}
