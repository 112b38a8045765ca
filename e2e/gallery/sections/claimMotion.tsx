/*
 * Lets packages of coupons be claimed and leaves the movement to QVCouponClaimMotion. A press runs
 * claim: beginClaim gives a token, a short wait passes, and resolveClaim gets the new coupon ids
 * with two callbacks. The first prepares the coming list for measuring, the second makes it the
 * visible list. Both lists are therefore kept in state, and renderContent picks between them by
 * the mode it is asked for.
 */
import { useCallback, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import {
  type ClaimContent,
  type ClaimMotionHandle,
  QVCouponClaimMotion,
} from '@/qv/common-components/common/coupon-claim-motion'

interface Coupon {
  id: string
  name: string
  amount: number
}

/** A package of coupons that can be claimed; then it holds none. */
interface Offer {
  id: string
  name: string
  /**
   * Number of coupons still to claim; 0 means claimed, which disables the button and leaves the
   * offer out of claiming all.
   */
  pending: number
}

interface Row {
  offer?: Offer
  coupon?: Coupon
}

const offers: Offer[] = [
  { id: 'lunch', name: '午市券包', pending: 1 },
  { id: 'weekend', name: '周末聚餐券包', pending: 3 },
  { id: 'birthday', name: '生日礼券包', pending: 6 },
]
/**
 * Names and base amounts repeat every three rows and the index is added: index 4 gives 早餐券 with 8
 * + 4 = 12.
 */
const owned: Coupon[] = Array.from({ length: 14 }, (_, index) => ({
  id: `owned-${index}`,
  name: ['满减券', '早餐券', '免配送费券'][index % 3],
  amount: [5, 8, 3][index % 3] + index,
}))
/**
 * Seventeen rows with the offers at 0, 1 and 5, so that coupons put in at index 9 land below them.
 */
const firstRows: Row[] = [
  ...offers.slice(0, 2).map((offer) => ({ offer })),
  ...owned.slice(0, 3).map((coupon) => ({ coupon })),
  { offer: offers[2] },
  ...owned.slice(3).map((coupon) => ({ coupon })),
]

/** Claims one to ten coupons, which end up further down the list. */
export default function ClaimMotion() {
  const motion = useRef<ClaimMotionHandle>(null)
  const [visible, setVisible] = useState(firstRows)
  // The list as it will be after the claim, drawn in measure mode while visible still holds the
  // old one.
  const [coming, setComing] = useState(firstRows)
  const [targets, setTargets] = useState<string[]>([])
  const [claiming, setClaiming] = useState<string[]>([])
  const [status, setStatus] = useState('')

  // The empty array drops coupon rows and offers with pending 0, and leaves a plain Offer[]
  // without undefined in it.
  const pending = visible.flatMap(({ offer }) => (offer?.pending ? [offer] : []))

  async function claim(chosen: Offer[]) {
    const groups = chosen.map(({ id, pending }) => ({ id, sourceId: id, expectedCount: pending }))
    // One offer is passed as a group by itself, several as a list under groups. sourceId is the id
    // that OfferCard gives its Source.
    const begun = motion.current?.beginClaim(groups.length > 1 ? { groups } : groups[0])
    // A refused claim ends here, with nothing but the status changed.
    if (!begun?.accepted) return setStatus(begun?.status ?? '')
    setClaiming(chosen.map(({ id }) => id))
    await new Promise((resolve) => setTimeout(resolve, 300))
    // An id is made from the offer and a counter, so weekend with 3 pending gives weekend-0 to
    // weekend-2. The coupons below must carry the same ids, since targets are matched by them.
    const won = chosen.map(({ id, name, pending }) => {
      const targetIds = Array.from({ length: pending }, (_, index) => `${id}-${index}`)
      return { id, name: name.replace('包', ''), targetIds }
    })
    const targetIds = won.flatMap((group) => group.targetIds)
    const coupons = won.flatMap((group) =>
      group.targetIds.map((id) => ({ coupon: { id, name: group.name, amount: 20 } })),
    )
    // includes compares by identity, so chosen must hold the very offers of the visible rows. A
    // claimed one is copied with pending 0, which leaves firstRows untouched.
    const rest = visible.map(({ offer, coupon }) =>
      offer && chosen.includes(offer) ? { offer: { ...offer, pending: 0 } } : { offer, coupon },
    )
    // Nine rows stay above the new coupons: claiming lunch puts lunch-0 at index 9 and moves the
    // old row 9 to 10.
    const list = [...rest.slice(0, 9), ...coupons, ...rest.slice(9)]
    const result = await motion.current?.resolveClaim(begun.token, {
      targetIds,
      groups: won,
      // The two updates belong together: the measured list needs the new coupons, and the ids in
      // targets are what gives those coupons their TargetItem and TargetAnchor.
      prepareTargets() {
        setComing(list)
        setTargets(targetIds)
      },
      commitTargets: () => setVisible(list),
    })
    // With targets emptied, the new coupons are drawn as ordinary cards from here on.
    setClaiming([])
    setTargets([])
    setStatus(result?.status ?? '')
  }

  // claim is not among the dependencies, but visible is, the one value of a render that claim
  // reads besides its argument. Any further state read in claim must be added there, or a press
  // would work with an old value.
  const renderContent = useCallback(
    (content: ClaimContent) =>
      (content.mode === 'measure' ? coming : visible).map(({ offer, coupon }) =>
        offer ? (
          <OfferCard
            key={offer.id}
            offer={offer}
            Source={content.Source}
            isClaiming={claiming.includes(offer.id)}
            onClaim={() => claim([offer])}
          />
        ) : (
          coupon && (
            <CouponCard
              key={coupon.id}
              coupon={coupon}
              content={content}
              isTarget={targets.includes(coupon.id)}
            />
          )
        ),
      ),
    [visible, coming, targets, claiming],
  )

  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <Text style={styles.title}>{`优惠中心 ${status}`}</Text>
        {pending.length > 1 && (
          <Text role="button" style={styles.all} onPress={() => claim(pending)}>
            全部领取
          </Text>
        )}
      </View>
      <QVCouponClaimMotion
        ref={motion}
        contentStyle={styles.content}
        highlightCutoutColor={colors.page}
        renderContent={renderContent}
      />
    </View>
  )
}

interface OfferCardProps extends Pick<ClaimContent, 'Source'> {
  offer: Offer
  isClaiming: boolean
  onClaim(): void
}

function OfferCard({ offer, Source, isClaiming, onClaim }: OfferCardProps) {
  const { id, name, pending } = offer
  // Takes precedence in the wording: once pending is 0 the button reads 领券 again, even while the
  // claim is still being finished, and stays dimmed and disabled.
  const isClaimed = pending === 0
  return (
    <Source id={id}>
      <View style={styles.card}>
        <View style={styles.info}>
          <Text style={styles.name}>{name}</Text>
          <Text style={styles.rule}>{isClaimed ? '已领取' : `${pending}张券待领取`}</Text>
        </View>
        <Pressable
          role="button"
          aria-label={`领取${name}`}
          disabled={isClaimed}
          style={[styles.button, (isClaimed || isClaiming) && styles.dimmed]}
          onPress={onClaim}
        >
          <Text style={styles.buttonText}>{isClaiming && !isClaimed ? '领券中···' : '领券'}</Text>
        </Pressable>
      </View>
    </Source>
  )
}

interface CouponCardProps {
  coupon: Coupon
  content: ClaimContent
  isTarget: boolean
}

/**
 * A target wears two wrappers with the same id, the anchor around the amount and the item around
 * the whole card; they come from the content of the current call, not from an import.
 */
function CouponCard({ coupon, content, isTarget }: CouponCardProps) {
  const { TargetItem, TargetAnchor } = content
  const amount = <Text style={styles.amount}>{`¥${coupon.amount}`}</Text>
  const card = (
    <View style={styles.card}>
      {isTarget ? <TargetAnchor id={coupon.id}>{amount}</TargetAnchor> : amount}
      <View style={styles.info}>
        <Text style={styles.name}>{coupon.name}</Text>
        <Text style={styles.rule}>全场通用，有效期7天</Text>
      </View>
    </View>
  )
  return isTarget ? <TargetItem id={coupon.id}>{card}</TargetItem> : card
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  head: { flexDirection: 'row', alignItems: 'center', padding: rpx(32) },
  title: { flex: 1, fontSize: rpx(34), fontWeight: '600', color: colors.text },
  all: { fontSize: rpx(28), color: colors.brand },
  content: { paddingHorizontal: rpx(20), paddingBottom: rpx(156), gap: rpx(20) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(190),
    padding: rpx(24),
    gap: rpx(24),
    borderRadius: rpx(10),
    backgroundColor: colors.surface,
  },
  amount: { width: rpx(130), fontSize: rpx(52), fontWeight: '700', color: colors.brand },
  info: { flex: 1, gap: rpx(10) },
  name: { fontSize: rpx(30), fontWeight: '600', color: colors.text },
  rule: { fontSize: rpx(22), color: colors.textFaint },
  button: {
    width: rpx(200),
    alignItems: 'center',
    paddingVertical: rpx(14),
    borderRadius: rpx(32),
    backgroundColor: colors.brand,
  },
  dimmed: { opacity: 0.45 },
  buttonText: { fontSize: rpx(26), color: colors.surface },
})
