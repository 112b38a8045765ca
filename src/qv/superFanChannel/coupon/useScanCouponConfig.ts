import { useCallback, useEffect, useState } from 'react'
import { mktApi } from '@/common/marketing/MktApi'
import '@/qv/scanCouponPro/files'
import type { ScanCouponConfig } from './couponLook'

type Load = Promise<ScanCouponConfig | undefined>

/** Several blocks can stand behind one campaign: they ask for its file together. */
const underWay = new Map<string, Load>()

function loadOnce(cid: string): Load {
  const asked = underWay.get(cid)
  if (asked) return asked
  const load = mktApi
    .getCms<{ baseData?: ScanCouponConfig }>({ baseUrl: 'scanCouponLottieJsonUrl', cid, quiet: true })
    .then((file) => file?.baseData)
    .finally(() => underWay.delete(cid))
  underWay.set(cid, load)
  return load
}

/** The file of the scan-coupon campaign behind a block; empty until it is there, and when it cannot be had. */
export function useScanCouponConfig({ cid }: { cid?: string }) {
  const [scanCouponConfig, setConfig] = useState<ScanCouponConfig>()
  /** Answers with the file, and shows what it says. */
  const load = useCallback(async () => {
    const config = cid ? await loadOnce(cid) : undefined
    setConfig(config)
    return config
  }, [cid])
  useEffect(() => void load(), [load])
  return { scanCouponConfig, cid, load }
}
