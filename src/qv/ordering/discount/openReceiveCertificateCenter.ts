import { register } from '@/common/base-core/moduleRegistry'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'

/** Shows what can be claimed, as it stands now. */
export async function openReceiveCertificateCenter() {
  await getCouponListAndPrime(true, { isQueryNotice: true })
  DataControl.getLayer('promotionCenterLayer')?.openAction({
    currentTab: 'receive_certificate',
    isShowNotice: true,
  })
}

register('qvOrderingCommonUtilsOpenReceiveCertificateCenter', { default: openReceiveCertificateCenter })
