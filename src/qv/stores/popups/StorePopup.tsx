import { Image, StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { calculate_appearance_config } from '@/qv/common-components/common/appearanceConfig'
import { Popup } from '@/qv/ordering-shared/popups/Popup'
import { popName } from '@/qv/ordering-shared/popups/popLayers'
import '@/qv/stores/core/popLoader'

/** A campaign's picture, which hangs over the page above the popup. */
function Skin() {
  const uri = useAppSelector(() => calculate_appearance_config({ ids: [{ id: 'store_popup_top_img' }] })[0])
  return uri && <Image source={{ uri }} style={styles.skin} />
}

/** The store list popup of a page. */
export function StorePopup({ scene }: { scene: string }) {
  return (
    <Popup
      clearMask
      name={popName(scene, 'store')}
      kind="store"
      above={<Skin />}
      load={() => import('./StoreListPopup')}
    />
  )
}

const styles = StyleSheet.create({
  skin: { position: 'absolute', top: -ypx(100), width: '100%', height: ypx(112), pointerEvents: 'none' },
})
