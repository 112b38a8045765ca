import { layoutService } from '@/common/base-core/layoutService'
import type { CashierParams } from '@/common/cashier/params'
import { requestText, TIPS_2 } from '@/common/network/texts'
import type { ApiError } from '@/common/network/types'

/** Why a pay request failed. Without `desc` the server has not spoken, and may have acted. */
export type PayError = Partial<ApiError>

type Silencing = Pick<CashierParams, 'disabledErrorCodes'>

function silencedCodes({ disabledErrorCodes: codes = [] }: Silencing): string[] {
  return (typeof codes === 'string' ? codes.split(',') : codes.map(String)).filter(Boolean)
}

/** The caller explains this refusal itself. */
export const isSilenced = (params: Silencing, { code }: PayError) =>
  silencedCodes(params).includes(String(code))

export function showPayError(params: Silencing, error: PayError) {
  if (isSilenced(params, error)) return
  const { code, desc, data } = error
  const detail = typeof data === 'string' ? data : ''
  if (desc === undefined) layoutService.toast(requestText(TIPS_2))
  else if (silencedCodes(params).length > 0) layoutService.toast(`${desc}(${code} ${detail})`)
  else layoutService.toast({ message: desc, describe: `${code} ${detail}`.trim() })
}
