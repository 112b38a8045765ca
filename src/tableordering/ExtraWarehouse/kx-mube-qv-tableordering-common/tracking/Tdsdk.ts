import { register } from '@/common/base-core/moduleRegistry'
import { tdTracker } from '@/common/tracking/tdTracker'

/** For events whose full id the caller makes itself. Testers read them in the console. */
export const Tdsdk: typeof tdTracker = {
  ...tdTracker,
  onEvent(...event) {
    console.log('埋点', ...event)
    tdTracker.onEvent(...event)
  },
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonTdsdk', { default: Tdsdk })
