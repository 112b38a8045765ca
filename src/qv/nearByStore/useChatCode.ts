import { useEffect, useState } from 'react'
import { usualCodeOf } from './config'
import { storeQrCodeApi } from './StoreQrCodeApi'

/** The code of the campaign for this store; nothing when it has none. */
async function campaignCode(storeId: string, activityId: string): Promise<string | undefined> {
  try {
    const { body } = await storeQrCodeApi.getStoreQrCode({ activityId, storeId, brand: 'QV' })
    return body?.body?.qrCode
  } catch (error) {
    console.warn('The chat code of the campaign could not be had.', error)
  }
}

/** The picture of the store's chat code: that of the campaign once it is there, until then and without one the usual. */
export function useChatCode(storeCode: string, activityId?: string): string {
  const [found, setFound] = useState<{ storeCode: string; code?: string }>()
  useEffect(() => {
    if (!storeCode || !activityId) return
    let isWanted = true
    campaignCode(storeCode, activityId).then((code) => isWanted && setFound({ storeCode, code }))
    return () => {
      isWanted = false
    }
  }, [storeCode, activityId])
  return (found?.storeCode === storeCode && found?.code) || usualCodeOf(storeCode)
}
