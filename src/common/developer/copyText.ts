import { oru } from '@/common/base-core/oru'
import { setClipboardData } from '@/platform/system'

/** Puts the text on the clipboard and says so. */
export async function copyText(data: string) {
  await setClipboardData({ data })
  await oru.showToast('复制成功', 'success')
}
