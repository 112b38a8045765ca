/*
 * Draws a search field with an optional city button inside it and room for more buttons after it.
 * With onPress the field is itself a button that shows the placeholder; without it, it is a text
 * input. The text is not kept here: the page receives it through onChange and has to pass it back
 * as value.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Icon } from '@/common/storesModules/components/Icon'
import { withoutFocusRing } from '@/platform/focus'
import { AddressIcon } from '@/qv/address/components/AddressIcon'

interface SearchBarProps {
  placeholder: string
  city?: { name: string; onPress(): unknown }
  /** The field only leads to the page where one types. */
  onPress?(): unknown
  /**
   * Any non-empty text brings up the clear button, whichever form the field has.
   */
  value?: string
  autoFocus?: boolean
  /**
   * Gets the whole text after each change, and an empty string from the clear button.
   */
  onChange?(text: string): void
  /**
   * Is given no text to search for; the page uses the value that it already holds.
   */
  onSubmit?(): void
  /** Menu buttons. */
  children?: ReactNode
}

export function SearchBar({
  placeholder,
  city,
  onPress,
  value,
  autoFocus,
  onChange,
  onSubmit,
  children,
}: SearchBarProps) {
  // The input has no visible label, so the placeholder also serves as its aria-label.
  // Boolean(value) keeps an empty string from becoming a direct child of the View, where React
  // Native expects no text.
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        {city && (
          <Pressable
            role="button"
            aria-label={`切换城市，${city.name}`}
            style={styles.dropdown}
            onPress={() => city.onPress()}
          >
            <Text style={styles.city}>{city.name}</Text>
            <Icon type="down" size={9} color="#333" />
            <View style={styles.divider} />
          </Pressable>
        )}
        <AddressIcon type="search" size={32} />
        {onPress ? (
          <Pressable role="button" style={styles.textView} onPress={() => onPress()}>
            <Text style={styles.placeholder}>{placeholder}</Text>
          </Pressable>
        ) : (
          <TextInput
            autoFocus={autoFocus}
            aria-label={placeholder}
            placeholder={placeholder}
            placeholderTextColor={colors.textFaint}
            enterKeyHint="search"
            maxLength={30}
            value={value}
            style={[styles.input, withoutFocusRing]}
            onChangeText={onChange}
            onSubmitEditing={onSubmit}
          />
        )}
        {Boolean(value) && (
          <Pressable role="button" aria-label="清除" style={styles.clear} onPress={() => onChange?.('')}>
            <Icon type="clear" size={16} />
          </Pressable>
        )}
      </View>
      <View style={styles.buttons}>{children}</View>
    </View>
  )
}

/**
 * minWidth 0 lets the input shrink on the web instead of pushing the clear button out. The bar has
 * padding on the left only, so the minimum width of buttons is what keeps the field off the right
 * edge when there are no children.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(44),
    paddingLeft: ypx(15),
    backgroundColor: colors.surface,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.02)',
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    height: ypx(32),
    paddingLeft: ypx(12),
    paddingRight: ypx(4),
    borderWidth: 0.5,
    borderColor: '#eaeaea',
    borderRadius: ypx(20),
    backgroundColor: '#f5f5f5',
  },
  dropdown: { flexDirection: 'row', alignItems: 'center', gap: ypx(5), height: '100%' },
  city: { fontSize: ypx(14), fontWeight: '500', color: '#333' },
  divider: { width: 1, height: ypx(16), marginHorizontal: ypx(3), backgroundColor: '#d7d7d7' },
  textView: { flex: 1, height: '100%', justifyContent: 'center' },
  placeholder: { fontSize: ypx(12), color: colors.textFaint },
  input: { flex: 1, minWidth: 0, height: '100%', fontSize: ypx(12), color: '#333' },
  clear: { width: ypx(32), height: ypx(32), alignItems: 'center', justifyContent: 'center' },
  buttons: { minWidth: ypx(16) },
})
