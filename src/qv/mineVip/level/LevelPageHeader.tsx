/*
 * Draws the title bar over the level's colours, with a share sign and a small menu that leads to
 * the customer service and the rules. Whether the menu is open is the only state here. The share
 * sign calls memberShare.show, while the MemberShare element at the end supplies the title,
 * subtitle and link.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { MemberShare, memberShare } from '@/common/marketing/share/MemberShare'
import { hostAddress } from '@/common/network/deployment'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LinkArea } from '@/qv/mineVip/LinkArea'
import { useCustomerService } from '@/qv/mineVip/state'
import { isDark, pageToneOf } from './levelTones'

/**
 * A function, so the host address is looked up when the header renders and not when the module
 * loads.
 */
const shareOptions = () => ({
  title: 'Torvanel会员等级权益',
  subTitle: '点餐攒V金累计值，等级越高礼越多',
  h5Link: `${hostAddress('login')}CRM/superapp_wechat/home.html`,
})

/** The title bar with the ways to share, to the customer service and to the rules. */
export function LevelPageHeader({ level }: { level: number }) {
  const [isOpen, setOpen] = useState(false)
  const { ink } = pageToneOf(level)
  // Without a customer service link the menu holds only the rules.
  const service = useCustomerService()
  // The menu is closed before leaving, so it isn't still open when the member comes back.
  const openRules = useOneAtATime(() => {
    setOpen(false)
    return nav.navigateTo('@/qv/mineVip/equityRule')
  })
  // While the menu is open, an unseen area 2000 units high lies behind it and closes it on a tap
  // elsewhere. The menu comes after that area and has a higher zIndex, so its own entries still
  // get their presses.
  return (
    <View style={styles.header}>
      <Header
        title="等级权益"
        color={ink}
        backgroundColor="transparent"
        leftIcon={isDark(level) ? 'back_white' : 'back_grey'}
        showCustomRight
        renderRight={() => (
          <View style={styles.signs}>
            <Sign label="分享" color={ink} onPress={memberShare.show}>
              <path d="M10 5H6a1.500 1.500 0 0 0-1.500 1.500v11A1.500 1.500 0 0 0 6 19h11a1.500 1.500 0 0 0 1.500-1.500V14M14 4.500h5.500V10M19 5l-8 8" />
            </Sign>
            <Sign label="更多" color={ink} isOpen={isOpen} onPress={() => setOpen(!isOpen)}>
              <path d="M6 12h.01M12 12h.01M18 12h.01" strokeWidth={3} />
            </Sign>
          </View>
        )}
      />
      {isOpen && (
        <>
          <Pressable aria-label="收起菜单" style={styles.beside} onPress={() => setOpen(false)} />
          <View role="menu" style={styles.menu}>
            {service && (
              <LinkArea link={service} label="在线客服" style={styles.entry}>
                <Text style={styles.entryText}>在线客服</Text>
              </LinkArea>
            )}
            <Pressable role="link" style={styles.entry} onPress={openRules}>
              <Text style={styles.entryText}>等级规则</Text>
            </Pressable>
          </View>
        </>
      )}
      <MemberShare options={shareOptions()} closeByMask />
    </View>
  )
}

interface SignProps {
  label: string
  color: string
  /**
   * Left out by signs that open nothing, so that they aren't announced as expandable.
   */
  isOpen?: boolean
  onPress: () => void
  children: ReactNode
}

/**
 * Children are paths in a 24 by 24 box and inherit the stroke from the Svg, unless they set their
 * own. The dots of the "more" sign rely on the round caps: each is a line only 0.01 long, which a
 * cap of width 3 turns into a visible dot.
 */
function Sign({ label, color, isOpen, onPress, children }: SignProps) {
  return (
    <Pressable role="button" aria-label={label} aria-expanded={isOpen} onPress={onPress}>
      <Svg
        width={ypx(22)}
        height={ypx(22)}
        viewBox="0 0 24 24"
        fill="none"
        stroke={color}
        strokeWidth={1.7}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {children}
      </Svg>
    </Pressable>
  )
}

/**
 * The zIndex of the header lifts the whole of it, menu included, above the page content that
 * follows; without it the open menu could end up behind the swipers.
 */
const styles = StyleSheet.create({
  header: { zIndex: 20 },
  signs: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: ypx(14), paddingRight: ypx(16) },
  beside: { position: 'absolute', top: 0, left: 0, width: '100%', height: ypx(2000) },
  menu: {
    position: 'absolute',
    top: '100%',
    right: ypx(12),
    zIndex: 21,
    borderRadius: ypx(10),
    backgroundColor: colors.surface,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.18)',
  },
  entry: { height: ypx(44), justifyContent: 'center', paddingHorizontal: ypx(20) },
  entryText: { fontSize: ypx(14), color: colors.text },
})
