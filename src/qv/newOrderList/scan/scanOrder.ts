import { env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'
import { framework } from '@/platform/framework'
import { hostOf } from '@/qv/newOrderList/service/hosts'
import { setMultipleValues } from '@/qv/newOrderList/state/slice'
import { urlAddParams } from '@/qv/newOrderList/texts'

/** In a mini-program the table is another mini-program's. In the app the phone's scanner leads there, and these do nothing. */

type Params = Record<string, string>

const pair = /([\w\u4e00-\u9fa5]+)=([\w\u4e00-\u9fa5]+)/g

export async function scanTableCode(extraParams: Params = {}) {
  // A scan that is given up fails too.
  const text = await framework.miniProgram?.scanCode().catch(() => undefined)
  if (!text) return
  if (!text.includes(`${hostOf('tableorder')}qvdi_mos/welcome`))
    return void oru.showToast('请扫自助点餐桌码！')
  const read = Object.fromEntries([...text.matchAll(pair)].map(([, name, value]) => [name, value]))
  setMultipleValues({ showScanConfirm: true, scanParams: { ...read, ...extraParams } })
}

export function openScanOrder(params: Params) {
  const path = urlAddParams('other/packages/TableorderingHome/welcome/index', params)
  framework.miniProgram
    ?.open({ appId: '', path, extraData: {}, envVersion: env.configs.isUat ? 'trial' : 'release' })
    .catch((error) => console.warn('openScanOrder', error))
}
