import type { ReactNode } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { calculate_appearance_config } from '@/qv/common-components/common/appearanceConfig'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { MENU_TYPE_STATE, ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { trackClick } from '@/qv/ordering/menu/tracking'
import { onBackPress } from './leaving'
import { SaleModeSwitch } from './SaleModeSwitch'

/** What stays at the top while the menu scrolls: the way back, the way of ordering, the search. Immersive, it lets the marketing cube show through. */
export function MenuNavBar({ immersive = false, place }: { immersive?: boolean; place?: ReactNode }) {
  const hasMenu = useAppSelector((state) => state.menu_data.menuStateType === MENU_TYPE_STATE.NORMAL)
  // Both follow the store's type.
  const backgroundColor = useAppSelector(() =>
    immersive ? 'transparent' : ThemeColorManager.getMenuBGColor(colors.surface),
  )
  const skin = useAppSelector(() => calculate_appearance_config({ ids: [{ id: 'skin_menu_top' }] })[0])
  const { top, titleBarHeight } = getArea()
  return (
    <View style={[styles.bar, { paddingTop: top, height: top + titleBarHeight, backgroundColor }]}>
      {!!skin && !immersive && !place && (
        <Image aria-hidden source={{ uri: skin }} style={StyleSheet.absoluteFill} />
      )}
      <Pressable role="button" aria-label="返回" style={styles.back} onPress={onBackPress}>
        <QVIcon type="arrow-left" size={52} color={colors.text} />
      </Pressable>
      <SaleModeSwitch />
      {place}
      {hasMenu && <SearchEntry isSmall={Boolean(place)} />}
    </View>
  )
}

function SearchEntry({ isSmall }: { isSmall: boolean }) {
  const openSearch = useOneAtATime(() => {
    trackClick('menu_search')
    return nav.navigateTo(ORDERING_PAGES.FIND)
  })
  return (
    <Pressable
      role="button"
      aria-label="搜索"
      style={[styles.search, isSmall ? styles.small : styles.wide]}
      onPress={openSearch}
    >
      <Svg width={rpx(30)} height={rpx(30)} viewBox="0 0 24 24">
        <g fill="none" stroke={colors.textFaint} strokeWidth="2.4" strokeLinecap="round">
          <circle cx="10.5" cy="10.5" r="7.5" />
          <path d="M16.2 16.2L21 21" />
        </g>
      </Svg>
      {!isSmall && (
        <Text numberOfLines={1} style={styles.hint}>
          想吃什么，搜一搜
        </Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingRight: rpx(24) },
  back: { width: rpx(84), alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  wide: { flex: 1, paddingHorizontal: rpx(24) },
  small: { justifyContent: 'center', width: rpx(64) },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(10),
    height: rpx(64),
    marginLeft: rpx(20),
    borderRadius: rpx(32),
    backgroundColor: colors.page,
  },
  hint: { fontSize: rpx(26), color: colors.textFaint },
})
