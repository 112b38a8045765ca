import { env } from '@/common/base-core/env'
import { decoded } from '@/common/base-core/utilities/decoded'
import { mktApi } from './MktApi'

/** What a campaign page is opened with: texts from a link, a shared card or a scanned code. */
export interface RouterParams {
  /** The campaign's number. */
  cid?: string
  /** How the customer came, such as "share". */
  channel?: string
  /** The address of a scanned code, whose query has the real parameters. */
  q?: string
  qrCode?: string
  /** The short code that stands for them at the server. */
  scene?: string
  [name: string]: string | undefined
}

/** These brands have all scenes at the server. */
const brandsWithAllScenes = ['zdk', 'wlm']

function isExpanded(scene: string): boolean {
  const brand = env.configs.businessName
  return brand === 'qv' ? !scene.startsWith('QR_') : brandsWithAllScenes.includes(brand)
}

/** The query of a scanned code's address, which some ways in hand over in its percent-encoded form. */
function queryOf(address: string): RouterParams {
  const plain = /^https?:\/\//i.test(address) ? address : decoded(address)
  return Object.fromEntries(new URLSearchParams(/\?([^#]*)/.exec(plain)?.[1]))
}

/**
 * The parameters that a campaign page works with, where a scanned code stands in their place too. Fails when
 * the server could not be asked for a scene, so that the page can offer to try again; a page that tells the reason
 * itself needs no toast of it.
 */
export async function getRouterParams(
  params: RouterParams,
  { showError = true } = {},
): Promise<RouterParams> {
  const address = params.q || params.qrCode
  if (address) return { ...params, ...queryOf(address) }
  if (!params.scene || !isExpanded(params.scene)) return params
  const scene = decoded(params.scene)
  const reply = await (scene.startsWith('$QYWX_')
    ? mktApi.getQYQrcodeParams({ scene }, showError)
    : mktApi.getQrCodeParams({ sence: scene }, showError))
  return reply?.body ?? {}
}
