import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import meIcon from '@/qv/enterprise/home/img/me.svg'
import noticeIcon from '@/qv/enterprise/home/img/notice.svg'
import shareIcon from '@/qv/enterprise/home/img/share.svg'

interface MainHeaderProps {
  title: string
  /** The page has scrolled so far that the banner's words come under the header's. */
  isSolid: boolean
  notice?: string
  onBack(): unknown
  onShare(): unknown
  onMe(): unknown
}

/** Lies over the banner, and stays there while the page scrolls. */
export function MainHeader({ title, isSolid, notice, onBack, onShare, onMe }: MainHeaderProps) {
  const { top, titleBarHeight } = screen.getArea()
  const icons = [
    { label: '分享', picture: shareIcon, onPress: onShare },
    { label: '我的企业专送', picture: meIcon, onPress: onMe },
  ]
  return (
    <View style={styles.header}>
      <View style={[styles.row, { height: top + titleBarHeight, paddingTop: top }, isSolid && styles.solid]}>
        <Pressable role="button" aria-label="返回" style={styles.back} onPress={onBack}>
          <Arrow size={20} lineWidth={16} color={colors.text} />
        </Pressable>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={styles.icons}>
          {icons.map(({ label, picture, onPress }) => (
            <Pressable key={label} role="button" aria-label={label} onPress={onPress}>
              <Image source={{ uri: picture }} style={styles.icon} />
            </Pressable>
          ))}
        </View>
      </View>
      {notice && (
        <View style={styles.notice}>
          <Image source={{ uri: noticeIcon }} style={styles.noticeIcon} />
          <Text numberOfLines={1} style={styles.noticeText}>
            {notice}
          </Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, zIndex: 100, width: ypx(375) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  solid: { backgroundColor: colors.surface },
  back: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(30),
    height: ypx(30),
    marginLeft: ypx(12),
    borderRadius: ypx(15),
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  title: {
    position: 'absolute',
    left: ypx(96),
    right: ypx(96),
    fontSize: ypx(17),
    fontWeight: '500',
    color: '#000',
    textAlign: 'center',
  },
  icons: { flexDirection: 'row', gap: ypx(12), paddingRight: ypx(12) },
  icon: {
    width: ypx(32),
    height: ypx(32),
    borderRadius: ypx(16),
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(28),
    paddingHorizontal: ypx(8),
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  noticeIcon: { width: ypx(18), height: ypx(18), marginRight: ypx(2) },
  noticeText: { flex: 1, fontSize: ypx(12), color: colors.surface },
})
