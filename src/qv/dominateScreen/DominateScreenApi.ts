/*
 * Offers the calls that read the remaining greetings and send a new one, through one shared
 * instance.
 */
import { ApiMkt } from '@/common/network/apiMkt'
import type { RemainingReply, Takeover, TakeoverReply } from './wire'

/**
 * Shared by both calls; `remaining` adds its own `showBusy` on top.
 */
const service = { apiName: 'map_dominate_screen', showError: false }

class DominateScreenApi extends ApiMkt {
  /** How often the member may still greet somebody. */
  remaining = (visit: { token: string; cid: string }) =>
    this.get<RemainingReply>('/screen/remain', visit, { ...service, showBusy: false })
  takeOver = (greeting: Takeover & { token: string }) =>
    this.post<TakeoverReply>('/screen/take', { ...greeting }, service)
}

export const dominateScreenApi = new DominateScreenApi()
