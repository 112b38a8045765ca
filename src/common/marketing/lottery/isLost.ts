import type { ApiError } from '@/common/network/types'

/**
 * Nobody has answered a draw, or only somebody on the way. The prize may have been drawn all the same; asked
 * again for the same tap or order, the server names the same one.
 */
export function isLost(error: unknown): boolean {
  const status = Number((error as Partial<ApiError> | null)?.code)
  return !(status > 0) || (status >= 500 && status < 600)
}
