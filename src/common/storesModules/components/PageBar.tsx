import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { ypx } from '@/common/base-core/metrics'
import { useOneAtATime } from '@/platform/oneAtATime'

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

export function PageBar({ title, onBack, children }: PageBarProps) {
  return (
    <Header
      title={title}
      onLeftClick={onBack}
      showCustomRight={Boolean(children)}
      renderRight={() => children}
    />
  )
}

const styles = StyleSheet.create({
  button: { width: ypx(44), height: ypx(44), alignItems: 'center', justifyContent: 'center' },
})
