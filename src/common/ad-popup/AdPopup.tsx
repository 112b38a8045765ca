import type { ComponentType } from 'react'
import { SubscriberMask } from '@/common/base-components/SubscriberMask'
import { rpx } from '@/common/base-core/metrics'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { AdPicture, exposureOf, type OnImgClick } from './AdPicture'
import type { AdFunctions, AdRecord } from './ad'
import { type AdKinds, loadAdContent } from './adFiles'
import { eventName, initTd, td } from './adTracker'
import { NotLoggedInBox, RegisterBox } from './guest-boxes/GuestBoxes'
import { PopupFrame } from './PopupFrame'
import { type AdWishes, resParser } from './resParser'
import { useAd } from './useAd'

interface AdPopupProps extends Omit<AdWishes, 'allowedComponentTypes'> {
  /** The kinds of ads that the page takes; all that can be drawn when absent. */
  allowedComponentTypes?: string[]
  /** What an ad may ask of the page, by name. */
  onImgClickFnObj?: AdFunctions
  /** The page's own way to sign in. */
  customLoginFn?(): unknown
  /** Before the names of the events. */
  tdPre?: string
  systemHeader?: boolean
  /** The ad that there is, if any: it may still wait until the customer has finished something else. */
  onReady?(ad: AdRecord | undefined, isShown: boolean): void
  onClose?(): void
  /** For developers: these ads instead of the published ones. */
  debugData?: AdKinds

  // Only callers outside give what follows.
  onImgClick?: OnImgClick
  /** All the properties in one record. */
  extraProps?: AdPopupProps
}

interface ContentProps
  extends Pick<AdPopupProps, 'channel' | 'customLoginFn' | 'onImgClickFnObj' | 'onImgClick'> {
  data: AdRecord
  close(): void
}

const contents: Record<string, ComponentType<ContentProps>> = {
  image: ({ channel, ...props }) => (
    <AdPicture {...props} width={rpx(602)} onPress={() => td('picture_click', channel)} />
  ),
  popAdForNotLoggedIn: NotLoggedInBox,
  register: RegisterBox,
}

/** Shows one ad of its place, if there is one for this customer now. It looks once, when it is placed on a page. */
export default function AdPopup({ extraProps, ...props }: AdPopupProps) {
  const {
    allowedComponentTypes = Object.keys(contents),
    onImgClickFnObj,
    onImgClick,
    customLoginFn,
    tdPre,
    systemHeader = true,
    onReady,
    onClose,
    debugData,
    ...wishes
  } = extraProps ?? props
  const { channel, userCode, unionId } = wishes
  const { ad, close } = useAd(
    async (choice) => {
      const content = debugData ? { data: debugData } : await loadAdContent(wishes)
      return (
        content && resParser({ ...wishes, ...choice, allowedComponentTypes, kinds: Object(content.data) })
      )
    },
    (chosen, user) => {
      onReady?.(chosen, Boolean(chosen))
      if (!chosen) return
      const account = { userCode, unionId: unionId || user?.wxlapp?.unionid }
      initTd({ channel, ...account, customPre: tdPre, id: chosen.id })
      td(`${eventName(chosen.componentType)}_page_load`, channel)
    },
  )
  const Content = contents[ad?.componentType ?? '']
  function leave() {
    close()
    onClose?.()
    td(`${eventName(ad?.componentType)}_close_click`, channel)
  }
  return (
    <>
      <SubscriberMask systemHeader={systemHeader} />
      {ad && Content && (
        <PopupFrame label="活动推荐" dimming={0.6} ring={26} bar={17.5} onClose={leave}>
          <ExView expInfo={exposureOf(ad)}>
            <Content data={ad} close={leave} {...{ channel, customLoginFn, onImgClickFnObj, onImgClick }} />
          </ExView>
        </PopupFrame>
      )}
    </>
  )
}
