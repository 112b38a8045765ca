import type { ReactNode } from 'react'
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { Icon } from '@/common/storesModules/components/Icon'
import { useOneAtATime } from '@/platform/oneAtATime'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'

export function MenuButton({
  label,
  onPress,
  children,
}: {
  label: string
  onPress(): unknown
  children: ReactNode
}) {
  const press = useOneAtATime(async () => onPress())
  return (
    <TouchableOpacity
      role="button"
      aria-label={label}
      activeOpacity={0.9}
      style={styles.button}
      onPress={() => press()}
    >
      {children}
    </TouchableOpacity>
  )
}

interface PageBarProps {
  title: string
  onBack?(): unknown
  /** A menu button at the right end. */
  children?: ReactNode
}

export function PageBar({ title, onBack = () => nav.navigateBack(), children }: PageBarProps) {
  return (
    <View style={styles.bar}>
      <MenuButton label="返回" onPress={onBack}>
        <Icon type="back" size={22} color="#333" />
      </MenuButton>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.button}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: STATUS_BAR_HEIGHT,
    backgroundColor: colors.surface,
  },
  button: { width: ypx(44), height: ypx(44), alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, fontSize: ypx(17), fontWeight: '500', color: '#333', textAlign: 'center' },
})
