/*
 * Draws the address form: a map of the position, the fields, and a save button in the footer. One
 * edit state feeds all three, and the button is muted as long as validate does not accept that
 * state. An id in it turns the title from adding to editing.
 */
import { View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { colors } from '@/common/base-core/theme'
import { toLatLng } from '@/platform/geo'
import { BottomButton } from '@/qv/stores/components/BottomButton'
import { validate } from './edit-form/addressForm'
import { Fields } from './edit-form/Fields'
import { PlaceMap } from './edit-form/PlaceMap'
import { useAddressEdit } from './edit-form/useAddressEdit'
import { useKeyboardRoom } from './edit-form/useKeyboardRoom'

/** A new delivery address, or the change of a saved one. */
export default function AddressEditPage() {
  const edit = useAddressEdit()
  const { uinfo } = edit
  // The ref belongs on the View around the button, since the hook measures that View to work out
  // footerLift.
  const { footerRef, footerLift, isTyping } = useKeyboardRoom()
  return (
    <BasePage
      title={uinfo.id ? '编辑收货地址' : '新增收货地址'}
      backgroundColor={colors.page}
      keyboardShouldPersistTaps="handled"
      onLeftClick={edit.back}
      showCustomFooter
      renderFooter={
        <View ref={footerRef} style={{ paddingBottom: footerLift }}>
          <BottomButton title="保存地址" muted={!validate(uinfo).valid} onPress={edit.save} />
        </View>
      }
    >
      <PlaceMap
        position={toLatLng(uinfo.latitude, uinfo.longitude)}
        name={uinfo.mainAddress}
        hidden={isTyping}
        onMove={() => edit.findPlace('nearby')}
      />
      <Fields edit={edit} />
    </BasePage>
  )
}
