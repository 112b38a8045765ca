import { mountOverlay } from '@/platform/overlay'
import { FullscreenBarcode } from '@/qv/common-components/business/FullscreenBarcode'

/** Shows a coupon's code as large as the screen, until a tap. */
export function pullUpFullScreen(code: string) {
  const overlay = mountOverlay(<FullscreenBarcode couponCode={code} onClose={() => overlay.destroy()} />)
}
