/*
 * Draws a title, an eye that hides or shows the contact details, and one action at the right end.
 * It keeps no state: masked comes from the owner, and a press on the eye asks the owner to change
 * it. CommunityAddressPicker uses the action to lead to another page, the address page to add an
 * address.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface AddressHeaderProps {
  title: string
  masked: boolean
  /**
   * Gets the state that is wanted, not a toggle: with masked true a press calls onMask(false). A
   * state setter can therefore be passed as it is.
   */
  onMask(masked: boolean): void
  action: string
  /** The action adds something, instead of leading elsewhere. */
  adds?: boolean
  onAction(): void
}

/** The line above the community's addresses. */
export function AddressHeader({ title, masked, onMask, action, adds = false, onAction }: AddressHeaderProps) {
  // adds decides three things together: the plus sign, dark text instead of red, and no line
  // beneath the row.
  return (
    <View style={[styles.row, !adds && styles.ruled]}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Pressable
        role="button"
        aria-label={masked ? '显示联系人信息' : '隐藏联系人信息'}
        style={styles.eye}
        onPress={() => onMask(!masked)}
      >
        <Svg width={ypx(24)} height={ypx(14)} viewBox="0 0 24 14" fill="none" stroke="#666" strokeWidth={1.5}>
          {masked ? (
            <path
              d="M3 4c2 3.500 5 5 9 5s7-1.500 9-5M6 7.500l-2 2.500M12 9v3.500M18 7.500l2 2.500"
              strokeLinecap="round"
            />
          ) : (
            <>
              <path d="M2 7s3.600-5.500 10-5.500S22 7 22 7s-3.600 5.500-10 5.500S2 7 2 7z" />
              <circle cx="12" cy="7" r="2.500" />
            </>
          )}
        </Svg>
      </Pressable>
      <Pressable role="button" style={styles.action} onPress={onAction}>
        {adds && <QVIcon type="add" size={32} color="#111" />}
        <Text style={[styles.actionText, !adds && styles.red]}>{action}</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(48) },
  ruled: { borderBottomWidth: 1, borderBottomColor: '#f3f3f3' },
  title: { fontSize: ypx(16), fontWeight: '500', color: '#333' },
  eye: { marginLeft: ypx(8) },
  action: { flexDirection: 'row', alignItems: 'center', gap: ypx(4), marginLeft: 'auto' },
  actionText: { fontSize: ypx(14), color: '#111' },
  red: { color: colors.kitRed },
})
