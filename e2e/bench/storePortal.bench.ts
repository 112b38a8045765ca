import { timeFromLink } from './fromLink'
import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'

const code = encodeURIComponent('https://m.torvanel.example/store?sceneKey=store&storeCode=SHA002')
const link = `qvapplinkurl://t1/QV_Mube_1/@/qv/storePortal/index?q=${code}`
const block = { link, bundle: 'QV_Mube_1', selector: '[role=link][aria-label^="附近餐厅"]' }

/** How long a customer who has scanned a store's code waits for the first block of its portal. */
export async function measure(tools: BenchTools): Promise<BenchRow[]> {
  const time = () => timeFromLink(tools, block)
  return withLateReplies(
    tools.backend,
    "store portal: from the scanned code to the scene's first block",
    time,
  )
}
