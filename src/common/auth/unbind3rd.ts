import { apiGeneral } from '@/common/network/apiGeneral'
import { getUnionIdCached } from '@/common/network/unionId'

// Apart from the login itself, which the request layer stands on.
export async function unbind3rd(token?: string): Promise<unknown> {
  const ids = await getUnionIdCached()
  return apiGeneral.unbind3rd(ids?.openId ?? '', undefined, token)
}
