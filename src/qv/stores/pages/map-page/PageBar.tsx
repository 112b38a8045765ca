import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { STORE_PAGES } from '@/qv/stores/pages/names'

interface PageBarProps {
  title?: string
  cityName?: string
  onCity(): unknown
}

export const PAGE_BAR_HEIGHT = STATUS_BAR_HEIGHT + ypx(48)

/** Floats over the top of the map. */
export function PageBar({ title = '', cityName = '定位中', onCity }: PageBarProps) {
  const go = useOneAtATime((move: () => unknown) => move())
  return (
    <View style={styles.bar}>
      <Pressable
        role="button"
        aria-label="返回"
        style={[styles.button, styles.back]}
        onPress={() => go(() => nav.navigateBack())}
      >
        <QVIcon type="arrow-left" size={44} color={colors.text} />
      </Pressable>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {!title && (
        <Pressable
          role="button"
          aria-label={`切换城市，${cityName}`}
          style={styles.button}
          onPress={() => onCity()}
        >
          <AddressIcon type="pin" size={48} color={colors.text} />
          <Text numberOfLines={1} style={styles.caption}>
            {cityName}
          </Text>
        </Pressable>
      )}
      <Pressable
        role="button"
        style={styles.button}
        onPress={() => go(() => nav.navigateTo(STORE_PAGES.SEARCH))}
      >
        <AddressIcon type="search" size={48} color={colors.text} />
        <Text style={styles.caption}>搜索</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(8),
    height: PAGE_BAR_HEIGHT,
    paddingTop: STATUS_BAR_HEIGHT,
    paddingHorizontal: ypx(12),
    backgroundImage: 'linear-gradient(rgba(255, 255, 255, 0.95), rgba(255, 255, 255, 0.7) 70%, transparent)',
  },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(4),
    width: ypx(96),
    height: ypx(36),
    borderRadius: ypx(18),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
  back: { width: ypx(36) },
  title: { flex: 1, fontSize: ypx(15), fontWeight: '500', color: colors.text },
  caption: { fontSize: ypx(14), color: colors.text },
})
