import { scannedStoreCode } from '@table/state/store'
import { handleClickLoginButton } from '@table/utils/login'
import { useState } from 'react'
import AdPopup from '@/common/ad-popup/AdPopup'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { onImgClickFnObj } from '@/tableordering/ExtraWarehouse/TableorderingMain/list/menuEvents'

/** One ad in a visit, once there is a menu under it. */
export default function TableAd() {
  const isReady = useAppSelector(({ menu }) => menu.loading === 'done')
  const userCode = useAppSelector(({ table_global }) => table_global.userInfo.userCode)
  // A menu that is loaded anew brings no second ad.
  const [isPlaced, setPlaced] = useState(false)
  if (isReady && !isPlaced) setPlaced(true)
  return (
    isPlaced && (
      <AdPopup
        channel="qvtablemenu"
        isNewCity
        storeCode={scannedStoreCode()}
        userCode={userCode}
        customLoginFn={handleClickLoginButton}
        onImgClickFnObj={onImgClickFnObj}
      />
    )
  )
}
