import { Api, type Endpoint } from '@table/config/api'
import { Reporter } from '@table/exception/Reporter'
import { diner, globalActions } from '@table/state/global/slice'
import { orderId } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { type DataOf, isChange, type ParamsOf, TABLE_PATHS, type TableCall } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import type { TableReply } from '@table/wire/reply'
import { register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { fetchWithErrCode } from '@/common/network/fetchJSON'
import { eventCenter } from '@/platform/events'
import { getCodeMes, isToldInDialog } from './codeNotices'
import { bodyOf, completedFields, type Fields, headersOf } from './fields'
import { countFailure, untilAnswered } from './networkDialog'
import { requestTimeout } from './requestTimeout'
import { throughRiskCheck } from './riskCheck'
import { tellCode } from './tellCode'

declare module '@/platform/events' {
  interface AppEvents {
    /** The table's order takes no more dishes. What became of it is asked for and told in one place. */
    tableIsOver: []
  }
}

interface TableRequestOptions<Key extends TableCall> {
  url: Endpoint<Key>
  param?: ParamsOf<Key>
  showLoading?: boolean
  /** Off: it may take as long as it likes. */
  checkTimeout?: boolean
  /** A request without an answer is asked about in a dialog and sent again. Off: it fails. */
  confirm?: boolean
  /** A failure is reported. */
  reporter?: boolean
  /** Risk control may ask for a captcha. */
  needFingerPrint?: boolean
  /** For an order that is not the table's current one. */
  headerStorecode?: string
}

const keys = Object.keys(TABLE_PATHS) as TableCall[]
const longest = 2 ** 31 - 1

/**
 * Asks the table's service. It answers with the reply, whatever its code; a call that got none fails, unless the
 * diner is asked and the next try is answered.
 */
export async function tableRequest<Key extends TableCall>({
  url,
  param,
  showLoading = true,
  checkTimeout = true,
  confirm = true,
  reporter = false,
  needFingerPrint = false,
  headerStorecode = '',
}: TableRequestOptions<Key>): Promise<TableReply<DataOf<Key>>> {
  const apiPath = url.replace(Api.baseUrl, '')
  const key = keys.find((each) => TABLE_PATHS[each] === apiPath) as TableCall
  const fields = await completedFields(key, (param ?? {}) as Fields)

  async function once(sent: Fields, more: Record<string, string> = {}): Promise<TableReply<DataOf<Key>>> {
    const storeCode = headerStorecode || scannedStoreCode()
    if (showLoading) store.dispatch(globalActions.loadingShow())
    try {
      const reply = await fetchWithErrCode<TableReply<DataOf<Key>>>(
        `${url}?storecode=${encodeURIComponent(storeCode)}`,
        { method: 'POST', headers: { ...headersOf(storeCode), ...more }, body: await bodyOf(sent) },
        checkTimeout ? requestTimeout() : longest,
      )
      if (typeof reply?.code !== 'number') throw new Error('The reply is none of the table service.')
      return reply
    } catch (error) {
      countFailure(url)
      if (reporter) Reporter.insert({ apiPath, error: String(error) }, Reporter.REQUEST)
      throw error
    } finally {
      if (showLoading) store.dispatch(globalActions.loadingHide())
    }
  }

  function send(sent: Fields, more?: Record<string, string>) {
    const first = () => once(sent, more)
    // The server may have made the change; asked with the same number, it says so, and how the order was then.
    const again = async () => ({ ...(await first()), isRepeated: true })
    if (confirm) return untilAnswered(url, first, again)
    return isChange(key) ? first().catch(again) : first()
  }

  const ask = (sent: Fields) => (needFingerPrint ? throughRiskCheck(url, sent, send) : send(sent))
  const asker = diner()
  let reply = await ask(fields)
  const { token, userCode } = diner()
  // The same member has signed in anew while it was on its way.
  const isRenewed = fields.token && token && fields.token !== token && userCode === asker.userCode
  if (reply.code === CODE.LOGIN_OVER && isRenewed) reply = await ask({ ...fields, token })
  const isOver = reply.code === CODE.ORDER_PAID || reply.code === CODE.TABLE_CLEARED
  if (isOver && fields.orderId && fields.orderId === orderId()) eventCenter.trigger('tableIsOver')
  else if (reply.code === 0 || !isToldInDialog(reply.code)) return reply
  else tellCode(reply, getCodeMes(reply.code, url))
  return { ...reply, isShowConfirm: true }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonRequest', { default: tableRequest })
