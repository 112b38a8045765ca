import { joinedSlices } from '@/common/base-core/store/store'

const usual = 10_000

interface StoreSwitches {
  miscSwitch?: { configMap?: { frontendRequestTimeout?: number } }
}

/** In ms. A store may set its own. */
export function requestTimeout(): number {
  const { misc } = joinedSlices() as { misc?: StoreSwitches }
  return misc?.miscSwitch?.configMap?.frontendRequestTimeout || usual
}
