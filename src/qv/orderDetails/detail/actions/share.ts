import { wxService } from '@/common/base-core/hostServices'
import { oru } from '@/common/base-core/oru'

const TO_A_FRIEND = 0

/** Hands a link to WeChat; answers whether it was sent. */
export async function share(card: { title: string; description: string; link: string; icon?: string }) {
  if (!(await wxService?.isInstalled())) {
    oru.showToast('请先安装微信')
    return false
  }
  const { title, description, link, icon = '' } = card
  const sent = await wxService
    ?.share(TO_A_FRIEND, title, description, link, icon, false)
    .catch(() => undefined)
  return sent?.errCode === 0
}
