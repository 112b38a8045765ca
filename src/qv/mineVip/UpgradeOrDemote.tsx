import { Pressable, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { Svg } from '@/platform/components/Svg'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { setMineHome, useMineHome } from './state'
import { toneOf } from './tones'

const diagonal = { x1: 0, y1: 0, x2: 1, y2: 1 }

/** Tells a member once that the level has changed. Pages that load the level place it. */
export function UpgradeOrDemote() {
  const isWanted = useMineHome('showUpgrade')
  const isSeen = usePageVisible()
  return isWanted && isSeen ? <ChangedLevel /> : null
}

function ChangedLevel() {
  const { level, lastLevel = 0, levelList, upgrade, demoteContent } = useMineHome('levelState')
  const hasRisen = level >= lastLevel
  const name = levelList?.find((each) => each.level === level)?.name ?? '新等级'
  const content = (hasRisen ? upgrade : demoteContent) ?? {}
  const {
    title = hasRisen ? `恭喜升级为${name}` : `你的等级调整为${name}`,
    text,
    btnText = '查看权益',
  } = content
  const { ground, ink, bright } = toneOf(level)
  // White would be lost on the gold of the highest level.
  const buttonInk = level > 3 ? ground[1] : '#fff'
  const close = () => setMineHome({ showUpgrade: false })

  function open() {
    close()
    void nav.navigateTo('@/qv/mineVip/level')
  }
  return (
    <AbovePages>
      <PopupLayer label={title} onClose={close}>
        <LinearGradient
          stops={ground.map((color, offset) => ({ offset, color }))}
          axis={diagonal}
          style={styles.card}
        >
          <View>
            <Svg width={ypx(76)} height={ypx(62)} viewBox="0 0 76 62">
              <path d="M8 16L24 30L38 6L52 30L68 16L62 52H14Z" fill={bright} />
              <path d="M14 56H62" stroke={bright} strokeWidth={5} strokeLinecap="round" />
            </Svg>
          </View>
          <Text accessibilityRole="header" style={[styles.title, { color: ink }]}>
            {title}
          </Text>
          {Boolean(text) && <Text style={[styles.text, { color: ink }]}>{text}</Text>}
          <Pressable role="button" onPress={open} style={[styles.button, { backgroundColor: bright }]}>
            <Text style={[styles.buttonText, { color: buttonInk }]}>{btnText}</Text>
          </Pressable>
        </LinearGradient>
        <Pressable role="button" aria-label="关闭" onPress={close} style={styles.close}>
          <X size={24} lineWidth={12} color={colors.surface} accessibilityLabel="" />
        </Pressable>
      </PopupLayer>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  card: { width: ypx(280), alignItems: 'center', padding: ypx(28), borderRadius: ypx(16) },
  title: { marginTop: ypx(16), fontSize: ypx(20), fontWeight: '700', textAlign: 'center' },
  text: { marginTop: ypx(10), fontSize: ypx(14), lineHeight: ypx(21), textAlign: 'center', opacity: 0.8 },
  button: {
    width: ypx(200),
    height: ypx(42),
    marginTop: ypx(22),
    borderRadius: ypx(21),
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: ypx(16), fontWeight: '600' },
  close: {
    width: ypx(28),
    height: ypx(28),
    marginTop: ypx(20),
    borderRadius: ypx(14),
    borderWidth: 1,
    borderColor: colors.surface,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
