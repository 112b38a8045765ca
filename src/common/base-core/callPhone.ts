import { uiService } from '@/common/base-core/hostServices'
import { oru } from './oru'

/** Hands the number to the phone, and tells the customer when it cannot dial. */
export async function callPhone(number: string) {
  await uiService?.dial(number).catch(() => oru.showToast('拨打电话失败'))
}
