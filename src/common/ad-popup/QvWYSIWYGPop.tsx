import { ypx } from '@/common/base-core/metrics'
import { customersCity } from '@/common/network/versioned-json/fetchCityFile'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { AdPicture, exposureOf } from './AdPicture'
import { loadAdContent } from './adFiles'
import { getHost } from './appPopHost'
import { firstToShow, pickAdList } from './firstToShow'
import { PopupFrame } from './PopupFrame'
import { useAd } from './useAd'

/** A picture from the content system's editor, over the page that names its place. It looks once, when it is placed. */
export default function QvWYSIWYGPop({ channel }: { channel: string }) {
  // Pops and ads are remembered apart.
  const { ad, close } = useAd(async ({ userInfo, ...choice }) => {
    const place = `apppop_${channel}`
    const where = { channel: place, isNewCity: true, cityId: await customersCity() }
    const content = await loadAdContent(where, getHost())
    const pops = () => pickAdList(content?.data?.popAdForComm)
    const options = { channel: place, allowedComponentTypes: ['image'], hasCustomer: Boolean(userInfo) }
    return content && firstToShow([pops], { ...options, ...choice })
  })
  return (
    ad && (
      <PopupFrame
        label="活动推荐"
        dimming={0.5}
        zIndex={99999}
        ring={24}
        bar={12.5}
        onClose={close}
        onCancel={close}
      >
        <ExView expInfo={exposureOf(ad)}>
          <AdPicture data={ad} width={ypx(301)} close={close} />
        </ExView>
      </PopupFrame>
    )
  )
}
