/*
 * Logs an event and sends it to `tdTracker` once the common parameters have resolved; these
 * replace `params` of the same name.
 */
import { tdTracker } from '@/common/tracking/tdTracker'

export const tdsdkHelper = {
  getCommonParams: async () => ({ userCode: '', orderId: '' }),

  onEvent(eventId: string | number, label = '', params?: Record<string, unknown>) {
    console.log('tdsdkHelper', eventId, params)
    void tdsdkHelper
      .getCommonParams()
      .then((common) => tdTracker.onEvent(String(eventId), label, { ...params, ...common }))
  },
}
