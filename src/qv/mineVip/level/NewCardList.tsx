/*
 * Draws a titled section of reward cards as bundles, a list or two columns. The layout picks one
 * card component, and each of them fills the same CardFrame, which carries the press, the ground,
 * the label and the stamp. Colours follow the level on view, while comparing it with the member's
 * own level decides between lock and arrow. Presses go up to the caller with the card; nothing is
 * claimed here, and the only state is whether a long list is unfolded.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { Svg } from '@/platform/components/Svg'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { RewardStamp } from '@/qv/member-rewards/RewardStamp'
import type { RewardCard } from '@/qv/member-rewards/rewardCards'
import { rewardToneOf } from '@/qv/member-rewards/rewardTones'
import { RewardLabel } from '@/qv/member-rewards/TagView'
import { rewardReport } from '@/qv/member-rewards/useRewardPress'
import { levelToneOf } from './levelTones'

interface NewCardListProps {
  title: string
  hint?: string
  layout: 'bundle' | 'twoColumn' | 'list'
  /** The page is light, whatever the level. */
  onLight?: boolean
  cards: RewardCard[]
  viewedLevel: number
  userLevel: number
  /**
   * Called for locked and sold-out cards too, so the caller has to decide what a press may do.
   */
  onPress: (card: RewardCard) => unknown
}

/** A long list shows no more until the member asks for all. */
const collapsedCount = 6
/**
 * Compared with the button text itself, so it has to match the wording that the cards carry;
 * otherwise sold-out rewards would show an arrow.
 */
const gone = '已抢完'
const diagonal = { x1: 0, y1: 0, x2: 1, y2: 1 }

/** Rewards that can be claimed or exchanged, in one of three layouts. */
export function NewCardList({
  title,
  hint,
  layout,
  onLight = false,
  cards,
  viewedLevel,
  userLevel,
  onPress,
}: NewCardListProps) {
  // Stays above the early return, because hooks must run in the same order on each render, also
  // when the cards arrive later.
  const [isOpen, setOpen] = useState(false)
  const { ink, soft } = levelToneOf(viewedLevel)
  // Without cards the heading goes too, so the page shows no empty sections.
  if (cards.length === 0) return null
  // Seven cards in a list show six and a button for all 7; six cards show in full without a
  // button. The other layouts are never cut.
  const canCollapse = layout === 'list' && cards.length > collapsedCount
  const shown = canCollapse && !isOpen ? cards.slice(0, collapsedCount) : cards
  // These components are defined at module level, so the choice stays the same between renders and
  // the cards are not mounted anew.
  const Card = layout === 'bundle' ? BundleCard : layout === 'list' ? ListCard : TwoColumnCard
  // Cards are keyed by reward code, or by the campaign rule code where that is missing, so these
  // have to differ within one section.
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.heading, { color: onLight ? colors.text : ink }]}>
          {title}
        </Text>
        {Boolean(hint) && <Text style={[styles.hint, { color: soft }]}>{hint}</Text>}
      </View>
      <View style={layout === 'twoColumn' ? styles.columns : styles.rows}>
        {shown.map((card) => (
          <Card
            key={card.rewardCode ?? card.campaignRuleCode}
            card={card}
            viewedLevel={viewedLevel}
            userLevel={userLevel}
            onPress={() => onPress(card)}
          />
        ))}
      </View>
      {canCollapse && (
        <Pressable role="button" onPress={() => setOpen(!isOpen)} style={styles.more}>
          <Text style={[styles.hint, { color: soft }]}>{isOpen ? '收起' : `展开全部${cards.length}项`}</Text>
          <Svg width={ypx(12)} height={ypx(7)} viewBox="0 0 12 7" fill="none" stroke={soft} strokeWidth={1.5}>
            <path d={isOpen ? 'M1 6L6 1L11 6' : 'M1 1L6 6L11 1'} />
          </Svg>
        </Pressable>
      )}
    </View>
  )
}

interface CardProps {
  card: RewardCard
  viewedLevel: number
  userLevel: number
  onPress: () => unknown
}

/** What all layouts share: the ground, the label over the corner, the stamp, and one press for everything. */
function CardFrame({
  card,
  viewedLevel,
  onPress,
  style,
  children,
}: CardProps & { style: object; children: ReactNode }) {
  const { card: ground, cardInk } = levelToneOf(viewedLevel)
  // The empty default keeps the word "undefined" out of the spoken label when a card has no button
  // text.
  const { rewardTitle, btnText = '', rewardTag, isOpacity, tipicon } = card
  const { bundle } = rewardToneOf(viewedLevel)
  // Only the body is dimmed by isOpacity. The label lies outside it, so that it can hang over the
  // corner, and is given a veil colour to look faded as well; the stamp keeps its full strength.
  return (
    <Pressable role="button" aria-label={`${rewardTitle}，${btnText}`} onPress={onPress} style={style}>
      <LinearGradient
        stops={ground.map((color, offset) => ({ offset, color }))}
        axis={diagonal}
        style={[StyleSheet.absoluteFill, styles.ground]}
      />
      <View style={[styles.body, isOpacity && styles.dimmed]}>{children}</View>
      {Boolean(rewardTag) && (
        <RewardLabel
          rewardTag={rewardTag}
          userLevel={viewedLevel}
          colors={rewardToneOf(viewedLevel)}
          veil={isOpacity ? bundle.tagVeil : undefined}
        />
      )}
      {tipicon && <RewardStamp stamp={tipicon} color={cardInk} style={styles.stamp} />}
    </Pressable>
  )
}

/** Reports that the reward was seen, and again once its state has changed. */
function SeenReward({ card, viewedLevel, userLevel, children }: CardProps & { children: ReactNode }) {
  // A level of 0, as for a guest, gives no report at all. Otherwise the report carries both the
  // member's level and the one on view.
  const seen = userLevel
    ? { eventId: 'membercenter_exposedrights', ...rewardReport(card, userLevel, viewedLevel) }
    : undefined
  return (
    <ExView expInfo={seen} repeatableWithInfoChanged style={styles.seen}>
      {children}
    </ExView>
  )
}

/** What can be done with the card: locked for members of another level. */
function ButtonLine({ card: { btnText }, viewedLevel, userLevel }: Omit<CardProps, 'onPress'>) {
  const { accent } = levelToneOf(viewedLevel)
  // Strictly the same level: a member of level 4 who looks at level 3 sees the lock, as does a
  // guest with level 0. The arrow needs the own level and a reward that is not sold out.
  const isOwn = viewedLevel === userLevel
  return (
    <View style={styles.buttonLine}>
      {!isOwn && (
        <Svg width={ypx(11)} height={ypx(11)} viewBox="0 0 14 14" fill="none">
          <rect x="2" y="6" width="10" height="7" rx="1.500" fill={accent} />
          <path d="M4.500 6V4a2.500 2.500 0 0 1 5 0v2" stroke={accent} strokeWidth={1.4} />
        </Svg>
      )}
      <Text numberOfLines={1} style={[styles.button, { color: accent }]}>
        {btnText}
      </Text>
      {isOwn && btnText !== gone && <Onward color={accent} />}
    </View>
  )
}

/**
 * The small arrow that marks a button as leading somewhere; it takes its colour from the caller,
 * since bundles use another tone than the other cards.
 */
const Onward = ({ color }: { color: string }) => (
  <Svg width={ypx(6)} height={ypx(10)} viewBox="0 0 6 10" fill="none" stroke={color} strokeWidth={1.5}>
    <path d="M1 1L5 5L1 9" />
  </Svg>
)

/**
 * The exposure wrapper holds the title and icon but not the button line, which columnBody pushes
 * to the bottom of the card.
 */
function TwoColumnCard(props: CardProps) {
  const { rewardTitle, rewardIcon } = props.card
  const { cardInk } = levelToneOf(props.viewedLevel)
  return (
    <CardFrame {...props} style={styles.column}>
      <View style={styles.columnBody}>
        <SeenReward {...props}>
          <Text numberOfLines={1} style={[styles.title, { color: cardInk }]}>
            {rewardTitle}
          </Text>
          <NetworkImage
            src={rewardIcon}
            mode="aspectFit"
            needDefaultImage={false}
            style={styles.columnIcon}
          />
        </SeenReward>
        <ButtonLine {...props} />
      </View>
    </CardFrame>
  )
}

/**
 * Here the exposure wrapper holds the title alone, as the icon stands beside the texts and not
 * among them.
 */
function ListCard(props: CardProps) {
  const { rewardTitle, rewardIcon } = props.card
  const { cardInk } = levelToneOf(props.viewedLevel)
  return (
    <CardFrame {...props} style={styles.row}>
      <View style={styles.rowBody}>
        <NetworkImage src={rewardIcon} mode="aspectFit" needDefaultImage={false} style={styles.rowIcon} />
        <View style={styles.rowTexts}>
          <SeenReward {...props}>
            <Text numberOfLines={1} style={[styles.title, { color: cardInk }]}>
              {rewardTitle}
            </Text>
          </SeenReward>
          <ButtonLine {...props} />
        </View>
      </View>
    </CardFrame>
  )
}

function BundleCard(props: CardProps) {
  // A bundle without a reward list counts as 0 vouchers and doesn't fail on `length`.
  const { rewardTitle, rewardIcon, btnText, rewards = [] } = props.card
  const { cardInk, soft } = levelToneOf(props.viewedLevel)
  // The bundle's button has a filled ground and text colour of its own. It shows no lock for other
  // levels, and only being sold out removes its arrow.
  const { bundle } = rewardToneOf(props.viewedLevel)
  return (
    <CardFrame {...props} style={styles.row}>
      <View style={styles.rowBody}>
        <NetworkImage src={rewardIcon} mode="aspectFit" needDefaultImage={false} style={styles.rowIcon} />
        <View style={styles.rowTexts}>
          <Text numberOfLines={1} style={[styles.title, { color: cardInk }]}>
            {rewardTitle}
          </Text>
          <Text style={[styles.hint, { color: soft }]}>内含{rewards.length}张券</Text>
        </View>
        <View style={[styles.bundleButton, { backgroundColor: bundle.button }]}>
          <Text style={[styles.bundleButtonText, { color: bundle.buttonText }]}>{btnText}</Text>
          {btnText !== gone && <Onward color={bundle.buttonText} />}
        </View>
      </View>
    </CardFrame>
  )
}

/**
 * The widths fit a screen of 375 units: less 20 on each side that leaves 335, the width of a row.
 * Two columns of 162 take 324 of it, and space-between turns the remaining 11 into the gap, so a
 * wider column could push the second card onto a new line.
 */
const styles = StyleSheet.create({
  section: { marginTop: ypx(24), paddingHorizontal: ypx(20) },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: ypx(8), marginBottom: ypx(12) },
  heading: { fontSize: ypx(17), fontWeight: '700' },
  hint: { fontSize: ypx(11) },
  rows: { gap: ypx(12) },
  columns: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: ypx(12) },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(6),
    height: ypx(40),
  },

  ground: { borderRadius: ypx(12) },
  body: { flex: 1 },
  dimmed: { opacity: 0.45 },
  stamp: { position: 'absolute', right: rpx(20), top: '50%', marginTop: ypx(-25) },
  seen: { alignItems: 'center' },
  column: { width: ypx(162), height: ypx(128) },
  columnBody: { flex: 1, justifyContent: 'space-between', paddingTop: ypx(13), paddingBottom: ypx(10) },
  row: { width: ypx(335), height: ypx(82) },
  rowBody: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: ypx(14) },
  rowIcon: { width: ypx(56), height: ypx(56), borderRadius: ypx(8) },
  rowTexts: { flex: 1, alignItems: 'flex-start', marginLeft: ypx(12), gap: ypx(6) },
  title: { fontSize: ypx(15), fontWeight: '600' },
  columnIcon: { width: ypx(62), height: ypx(54), marginTop: ypx(6), borderRadius: ypx(8) },
  buttonLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: ypx(4) },
  button: { fontSize: ypx(12), fontWeight: '600' },
  bundleButton: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(4),
    height: ypx(28),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(14),
  },
  bundleButtonText: { fontSize: ypx(12), fontWeight: '600' },
})
