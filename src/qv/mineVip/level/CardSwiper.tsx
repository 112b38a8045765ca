/*
 * Shows the levels as swipeable cards, each with its name and how the member stands towards it.
 * The parent owns the chosen level: it is turned into a carousel index on the way in, and an index
 * is turned back into a level on the way out. Each card reads the member's state itself.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { Svg } from '@/platform/components/Svg'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import { type LevelState, useMineHome } from '@/qv/mineVip/state'
import type { LevelStep } from '@/qv/mineVip/wire'
import { levelToneOf } from './levelTones'

interface CardSwiperProps {
  levels: LevelStep[]
  level: number
  onChange: (level: number) => void
}

const diagonal = { x1: 0, y1: 0, x2: 1, y2: 1 }

/** A card for each level, to be swiped. */
export function CardSwiper({ levels, level, onChange }: CardSwiperProps) {
  const pages = levels.map((step) => ({ key: String(step.level), content: <LevelCard step={step} /> }))
  // A level that is not in the list, or a list still empty, gives -1, which is raised to 0 below
  // so that the carousel gets a valid index.
  const current = levels.findIndex((each) => each.level === level)
  return (
    <View style={styles.frame}>
      <Carousel
        pages={pages}
        current={Math.max(0, current)}
        pageLength={90}
        lead={5}
        onChange={(index) => onChange(levels[index].level)}
      />
    </View>
  )
}

type Standing = Pick<LevelState, 'level' | 'holdScore' | 'homeLevelExpireTime'>

/**
 * The member's own level is tested first, then those below it, so the last line deals only with
 * higher ones. With 380 points held and 500 needed it says that 120 are missing. If the score is
 * already reached but the level is not, it says that one more order brings it.
 */
function standingOf(step: LevelStep, { level, holdScore = 0, homeLevelExpireTime }: Standing): string {
  if (step.level === level) return `当前等级${homeLevelExpireTime ? `，有效期至${homeLevelExpireTime}` : ''}`
  if (step.level < level) return '已达到过的等级'
  return step.score > holdScore ? `还差${step.score - holdScore}V金累计值` : '再点一单即可升级'
}

function LevelCard({ step }: { step: LevelStep }) {
  const levelState = useMineHome('levelState')
  // Only null counts as a guest; while the user is undefined the card says that the level is
  // loading.
  const isMember = useMineHome('user') !== null
  const isFailed = useMineHome('isLevelFailed')
  const { card, cardInk, accent } = levelToneOf(step.level)
  // Used only while the member's level is not above 0. A failure is named before anything else,
  // then the wait of a member, then the invitation to sign in.
  const unknown = isFailed ? '等级没有加载出来' : isMember ? '正在加载等级' : '登录后查看进度'
  const standing = levelState.level > 0 ? standingOf(step, levelState) : unknown
  return (
    <LinearGradient
      stops={card.map((color, offset) => ({ offset, color }))}
      axis={diagonal}
      style={styles.card}
    >
      <Svg width={ypx(96)} height={ypx(84)} viewBox="0 0 76 62" style={styles.crown}>
        <path d="M8 16L24 30L38 6L52 30L68 16L62 52H14Z" fill={accent} opacity={0.35} />
      </Svg>
      <Text style={[styles.name, { color: cardInk }]}>{step.name}</Text>
      <Text style={[styles.standing, { color: cardInk }]}>{standing}</Text>
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  frame: { width: '100%', height: ypx(112), marginTop: ypx(12) },
  card: {
    flex: 1,
    marginHorizontal: ypx(5),
    justifyContent: 'center',
    paddingHorizontal: ypx(20),
    borderRadius: ypx(14),
  },
  crown: { position: 'absolute', right: ypx(14), top: ypx(14) },
  name: { fontSize: ypx(24), fontWeight: '700' },
  standing: { marginTop: ypx(8), fontSize: ypx(12), opacity: 0.8 },
})
