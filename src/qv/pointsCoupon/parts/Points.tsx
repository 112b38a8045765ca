/*
 * Shows the V-gold balance and, below it, the sections with the offers that belong to them.
 * `Points` matches offers to sections and picks what a tap does, and `OfferRow` turns the same
 * flags into words and colours. Both test for a section still ahead before a coupon already held,
 * so a change to that order has to be made in both places. All data and actions come from the
 * parent.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ExchangeRecord, PointsAccount, PointsOffer, PointsSection } from '@/qv/pointsCoupon/wire'
import { SectionTitle } from './SectionTitle'

interface PointsProps {
  sections: PointsSection[]
  offers: PointsOffer[]
  /** Unknown for a guest, and for a member when it could not be read. */
  account?: PointsAccount
  /**
   * Matters only while `account` is missing: it chooses between the words for a member and for a
   * guest. Both call `onSignIn`.
   */
  isSignedIn: boolean
  onSignIn: () => void
  onChoose: (offer: PointsOffer) => void
  /**
   * `held` is undefined when the account lists the activity as held but has no exchange record for
   * it, so the receiver must cope without one.
   */
  onUse: (held?: ExchangeRecord) => void
  /** A coupon of a section that is still to come. */
  onAhead: () => void
}

/** The member's V-gold, and what it is good for. */
export function Points({ sections, offers, account, isSignedIn, ...actions }: PointsProps) {
  const { onSignIn, onChoose, onUse, onAhead } = actions
  // Within a section the order is that of `offers`, not of `activityIds`: ids B, A with offers A,
  // B show A first. An offer that no section names isn't shown, and one named by two sections
  // appears in both.
  return (
    <View style={styles.block}>
      <View style={styles.balance}>
        <Text style={styles.balanceLabel}>我的V金</Text>
        {account ? (
          <Text style={styles.gold}>{account.gold}</Text>
        ) : (
          <ThrottleButton onClick={onSignIn}>
            <Text style={styles.signIn}>{isSignedIn ? '点此查看' : '登录后查看'}</Text>
          </ThrottleButton>
        )}
      </View>
      {sections.map(({ title, activityIds = [], isAhead }) => (
        <View key={activityIds.join()} style={styles.section}>
          <SectionTitle title={title} />
          {offers
            .filter(({ activityId }) => activityIds.includes(activityId))
            .map((offer) => {
              // Without an account this is undefined and counts as not held, so a guest sees the
              // offer as open to exchange.
              const isHeld = account?.held.includes(offer.activityId)
              // The record is looked up on the tap, and the first one with this activity is taken.
              const use = () => onUse(account?.exchanges.find((made) => made.activityId === offer.activityId))
              // A section still ahead wins even over a held coupon. `onChoose` also receives
              // offers from guests, so checking sign-in and balance is left to the parent.
              const press = isAhead ? onAhead : isHeld ? use : () => onChoose(offer)
              return <OfferRow key={offer.activityId} {...{ offer, isAhead, isHeld, press }} />
            })}
        </View>
      ))}
    </View>
  )
}

interface OfferRowProps {
  offer: PointsOffer
  isAhead?: boolean
  isHeld?: boolean
  press: () => void
}

function OfferRow({ offer, isAhead, isHeld, press }: OfferRowProps) {
  const { title, rule, icon, gold, isGone } = offer
  // Being sold out doesn't concern someone who already holds the coupon: with `isGone` and
  // `isHeld` both true this is false, so the button stays enabled and reads 去使用.
  const isOut = isGone && !isHeld
  const words = isAhead ? '敬请期待' : isHeld ? '去使用' : isOut ? '已换完' : '兑换'
  return (
    <View style={styles.offer}>
      <NetworkImage src={icon} mode="aspectFit" style={styles.icon} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.rule}>
          {rule}
        </Text>
        <Text style={styles.price}>
          <Text style={styles.amount}>{gold}</Text> V金
        </Text>
      </View>
      <ThrottleButton
        accessibilityLabel={`${title}，${words}`}
        aria-disabled={isOut}
        disabled={isOut}
        style={[styles.button, (isAhead || isOut) && styles.quiet, isHeld && styles.use]}
        onClick={() => !isOut && press()}
      >
        <Text style={[styles.buttonText, isHeld && styles.useText]}>{words}</Text>
      </ThrottleButton>
    </View>
  )
}

/**
 * `quiet` and `use` are laid over `button` and change its colours only, so the size stays put when
 * the state changes. `use` leaves the border alone, which turns the filled button into an outlined
 * one.
 */
const styles = StyleSheet.create({
  block: {
    width: ypx(343),
    alignSelf: 'center',
    paddingHorizontal: ypx(16),
    paddingBottom: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(56),
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  balanceLabel: { color: colors.text, fontSize: ypx(14) },
  gold: { color: '#c8741a', fontSize: ypx(24), fontWeight: '700' },
  signIn: { color: colors.brand, fontSize: ypx(14) },
  section: { paddingTop: ypx(18) },
  offer: { flexDirection: 'row', alignItems: 'center', marginTop: ypx(14) },
  icon: { width: ypx(64), height: ypx(64), borderRadius: ypx(8), backgroundColor: '#fff6ea' },
  words: { flex: 1, marginHorizontal: ypx(10) },
  title: { color: colors.text, fontSize: ypx(14), lineHeight: ypx(20), fontWeight: '500' },
  rule: { color: colors.textFaint, fontSize: ypx(12), lineHeight: ypx(18) },
  price: { color: '#c8741a', fontSize: ypx(12), lineHeight: ypx(22) },
  amount: { fontSize: ypx(16), fontWeight: '700' },
  button: {
    width: ypx(68),
    height: ypx(28),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.kitRed,
    borderRadius: ypx(14),
    backgroundColor: colors.kitRed,
  },
  quiet: { borderColor: colors.disabled, backgroundColor: colors.disabled },
  use: { backgroundColor: colors.surface },
  buttonText: { color: colors.surface, fontSize: ypx(12), fontWeight: '500' },
  useText: { color: colors.kitRed },
})
