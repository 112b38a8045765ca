import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { loadMineHome, signIn } from '@/qv/mineVip/loading'
import { type LevelState, useLevels, useMineHome } from '@/qv/mineVip/state'
import { toneOf } from '@/qv/mineVip/tones'
import { outlookOf } from './outlookOf'
import { Round } from './Round'

const diagonal = { x1: 0, y1: 0, x2: 1, y2: 1 }

/** The card with the member's level; for a guest, with the way to the login. Something lies over its lower edge. */
export function LevelComponent({ overlap }: { overlap: number }) {
  const levelState = useMineHome('levelState')
  const { level, headerPic } = levelState
  const { ground, ink } = toneOf(level)
  return (
    <LinearGradient
      stops={ground.map((color, offset) => ({ offset, color }))}
      axis={diagonal}
      style={[styles.card, { paddingBottom: ypx(overlap + 12) }]}
    >
      {Boolean(headerPic) && (
        <NetworkImage src={headerPic} needDefaultImage={false} style={StyleSheet.absoluteFill} />
      )}
      {level > 0 ? <MemberLevel levelState={levelState} ink={ink} /> : <NoLevel ink={ink} />}
    </LinearGradient>
  )
}

function MemberLevel({ levelState, ink }: { levelState: LevelState; ink: string }) {
  const { level, holdScore, homeLevelExpireTime } = levelState
  const levels = useLevels()
  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.level, { color: ink }]}>
          {levels.find((each) => each.level === level)?.name}
        </Text>
        {Boolean(homeLevelExpireTime) && (
          <Text style={[styles.small, { color: ink }]}>有效期至{homeLevelExpireTime}</Text>
        )}
      </View>
      <View style={styles.round}>
        <Round levelState={levelState} />
      </View>
      {holdScore !== undefined && (
        <View style={styles.scores}>
          <Text style={[styles.score, { color: ink }]}>{holdScore}</Text>
          <Text style={[styles.small, { color: ink }]}>近一年V金累计值</Text>
        </View>
      )}
      {holdScore !== undefined && (
        <Text numberOfLines={1} style={[styles.outlook, { color: ink }]}>
          {outlookOf(levelState)}
        </Text>
      )}
    </>
  )
}

/** A guest, a level that is on its way, or one that could not be loaded. */
function NoLevel({ ink }: { ink: string }) {
  const user = useMineHome('user')
  const isFailed = useMineHome('isLevelFailed')
  const isConfigured = useMineHome('isConfigured')
  const press = useOneAtATime(signIn)
  if (user)
    return isFailed ? (
      <LoadFailed small text="等级没有加载出来" color={ink} style={styles.empty} onRetry={loadMineHome} />
    ) : (
      <View style={styles.empty} aria-busy />
    )
  if (!isConfigured) return <View style={styles.empty} />
  return (
    <View style={styles.empty}>
      <Text style={[styles.level, { color: ink }]}>欢迎来到会员中心</Text>
      <Text style={[styles.outlook, { color: ink }]}>登录后查看你的等级、V金累计值和专属权益</Text>
      <Pressable role="button" onPress={press} style={[styles.button, { backgroundColor: ink }]}>
        <Text style={styles.buttonText}>登录/注册</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: ypx(335),
    minHeight: ypx(241),
    alignItems: 'center',
    alignSelf: 'center',
    paddingTop: ypx(14),
    borderRadius: ypx(16),
    borderBottomLeftRadius: ypx(10),
    borderBottomRightRadius: ypx(10),
  },
  head: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    width: '100%',
    paddingHorizontal: ypx(18),
  },
  level: { fontSize: ypx(20), fontWeight: '700' },
  small: { fontSize: ypx(11), opacity: 0.7 },
  round: { marginTop: ypx(8) },
  scores: { flexDirection: 'row', alignItems: 'baseline', gap: ypx(4), marginTop: ypx(4) },
  score: { fontSize: ypx(28), fontWeight: '700', fontVariant: ['tabular-nums'] },
  outlook: { marginTop: ypx(2), marginBottom: ypx(4), fontSize: ypx(13) },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: ypx(8), minHeight: ypx(170) },
  button: {
    minWidth: ypx(132),
    height: ypx(38),
    marginTop: ypx(8),
    borderRadius: ypx(19),
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: ypx(15), fontWeight: '600', color: colors.surface },
})
