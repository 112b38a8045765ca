import { tablePages } from '@table/config/pages'
import { navClose } from '@table/utils/dialogs'
import { kitPictures } from '@tableKit/kit/pictures'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage, drawnPicture, type Picture } from '@/platform/components/CachedImage'
import { transition } from '@/platform/motion'
import { MOVE_DURATION, type PageMove, useIsHeaderHidden } from './PageMove'

const STORE_INFO_HEIGHT = ypx(64)
/** What stays of it while the diner reads the menu. */
const COMPACT_HEIGHT = ypx(32)

/** The restaurant shows nothing above its menu. */
const MENU_ALONE = 4

/** How far the header goes. Where the menu stands alone, nothing of it stays. */
export const useHideDistance = () =>
  useAppSelector(({ orders }) => STORE_INFO_HEIGHT - (orders.weaponType === MENU_ALONE ? 0 : COMPACT_HEIGHT))

interface StoreInfoBaseProps {
  move: PageMove
  onHistory(): void
}

const openSearch = () => nav.navigateTo(tablePages.search)

/** The restaurant, its table, the way out and the search. Scrolled away, one line of it is left. */
export function StoreInfoBase({ move, onHistory }: StoreInfoBaseProps) {
  const { storeName, seatNum } = useAppSelector(({ orders }) => orders.order?.store) ?? {}
  const isPreOrdering = useAppSelector(({ orders }) => orders.isPreOrdering)
  const isCompact = useIsHeaderHidden(move)
  const table = isPreOrdering ? '预点餐' : seatNum && `桌号${seatNum}`
  return (
    <View style={styles.header}>
      <View style={[styles.whole, shownIf(!isCompact)]} aria-hidden={isCompact}>
        <View style={styles.store}>
          <View style={styles.line}>
            <Tool name="返回" picture={kitPictures.return_img} size={20} onPress={navClose} />
            <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
              {storeName}
            </Text>
          </View>
          <Text numberOfLines={1} style={styles.table}>
            {table}
          </Text>
        </View>
        <View style={styles.tools}>
          <Tool name="历史订单" picture={historyPicture} onPress={onHistory} />
          <Tool name="搜索" picture={searchPicture} onPress={openSearch} />
        </View>
      </View>
      <View style={[styles.compact, shownIf(isCompact)]} aria-hidden={!isCompact}>
        <Tool name="返回" picture={kitPictures.return_img} size={20} onPress={navClose} />
        <View style={styles.compactStore}>
          <Text numberOfLines={1} style={styles.compactName}>
            {storeName}
          </Text>
          <Text numberOfLines={1} style={styles.compactTable}>
            {table}
          </Text>
        </View>
        <Tool name="搜索" picture={searchPicture} onPress={openSearch} />
      </View>
    </View>
  )
}

interface ToolProps {
  name: string
  picture: Picture
  size?: number
  onPress(): unknown
}

function Tool({ name, picture, size = 18, onPress }: ToolProps) {
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={name} style={styles.tool} onPress={onPress}>
      <CachedImage source={picture} style={{ width: ypx(size), height: ypx(size) }} />
    </Pressable>
  )
}

const shownIf = (isShown: boolean) =>
  isShown ? ({ opacity: 1 } as const) : ({ opacity: 0, pointerEvents: 'none' } as const)

const draw = (body: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#222" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${body}</svg>`,
  )

const searchPicture = draw('<circle cx="10.5" cy="10.5" r="7"/><path d="M16 16L21 21"/>')
const historyPicture = draw('<path d="M6 3H18V21L15 19L12 21L9 19L6 21ZM9 8H15M9 12H15"/>')

const fading = transition('opacity', MOVE_DURATION)

const styles = StyleSheet.create({
  header: { zIndex: 99, height: STORE_INFO_HEIGHT, backgroundColor: colors.surface },
  whole: { ...fading, flex: 1, flexDirection: 'row', justifyContent: 'space-between' },
  store: { flex: 1, justifyContent: 'center', paddingLeft: ypx(12) },
  line: { flexDirection: 'row', alignItems: 'center' },
  // It begins right after the arrow, whose tap area is wider than its picture.
  name: {
    flexShrink: 1,
    maxWidth: ypx(250),
    marginLeft: ypx(-6),
    fontSize: ypx(20),
    fontWeight: '500',
    color: colors.text,
  },
  table: { marginTop: ypx(4), marginLeft: ypx(26), fontSize: ypx(12), color: colors.brand },
  tools: { flexDirection: 'row', gap: ypx(6), paddingTop: ypx(10), paddingRight: ypx(5) },
  tool: { alignItems: 'center', justifyContent: 'center', width: ypx(32), height: ypx(32) },
  compact: {
    ...fading,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: COMPACT_HEIGHT,
    paddingHorizontal: ypx(12),
  },
  // With large letters the table stands beside the name.
  compactStore: {
    flex: 1,
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    justifyContent: 'center',
    columnGap: ypx(8),
    height: COMPACT_HEIGHT + 1,
    marginLeft: ypx(4),
    overflow: 'hidden',
  },
  compactName: {
    maxWidth: ypx(240),
    fontSize: ypx(14),
    lineHeight: ypx(17),
    fontWeight: '500',
    color: colors.text,
  },
  compactTable: { fontSize: ypx(12), lineHeight: ypx(15), color: colors.brand },
})
