/*
 * Shows one address as a radio choice, with the receiver's name and phone below it. Masking
 * happens only while drawing; the address itself is left as it came. The children stand beside the
 * pressable part and not in it, so a press on them does not choose the address.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { hideInfo, hideNumber, hidePhone } from '@/qv/address/services/addressUtils'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import type { TrialAddress } from '@/qv/enterprise/api/wire'

interface AddressRowProps {
  address: TrialAddress
  /**
   * Comes from the owner. A press does not change it here, so the mark moves only once the owner
   * passes a new value.
   */
  isChosen: boolean
  /** Hides the door, the name and the phone from somebody who looks on. */
  masked?: boolean
  /** Stands at the end of the row. */
  children?: ReactNode
  onPress(): void
}

/**
 * Kept outside the component, so that the radio gets the same object on every render.
 */
const chosenLook = { normalColor: '#fff', normalBorderColor: '#DADADA' }

/** An address in the community, and whether the order goes there. */
export function AddressRow({ address, isChosen, masked, children, onPress }: AddressRowProps) {
  const { mainAddress, supplementalAddress = '', name = '', phone = '' } = address
  // Goes into the spoken label as well as the text, so that a screen reader does not read out what
  // is hidden. mainAddress stays readable in both.
  const detail = masked ? hideNumber(supplementalAddress) : supplementalAddress
  return (
    <View style={styles.row}>
      <Pressable
        role="radio"
        aria-checked={isChosen}
        aria-label={`${mainAddress}${detail}`}
        style={styles.choice}
        onPress={onPress}
      >
        <QVRadio isSelected={isChosen} size={44} iconSize={40} colorStyle={chosenLook} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.address}>
            {mainAddress}
          </Text>
          <Text numberOfLines={1} style={[styles.address, styles.below]}>
            {detail}
          </Text>
          <View style={[styles.receiver, styles.below]}>
            <Text numberOfLines={1} style={styles.small}>
              {masked ? hideInfo(name) : name}
            </Text>
            <Text style={styles.small}>{masked ? hidePhone(phone) : phone}</Text>
          </View>
        </View>
      </Pressable>
      {children}
    </View>
  )
}

/**
 * The line belongs to texts and not to row, so it begins to the right of the radio.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(100) },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', height: '100%' },
  texts: {
    flex: 1,
    justifyContent: 'center',
    height: '100%',
    marginLeft: ypx(12),
    borderBottomWidth: 1,
    borderBottomColor: '#f3f3f3',
  },
  address: { maxWidth: ypx(300), fontSize: ypx(16), color: '#111' },
  below: { marginTop: ypx(4) },
  receiver: { flexDirection: 'row', gap: ypx(8) },
  small: { flexShrink: 1, fontSize: ypx(12), color: colors.textSoft },
})
