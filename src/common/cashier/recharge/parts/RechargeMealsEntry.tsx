import { useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { useThrottle } from '@/common/base-components/buttons/useThrottle'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatPrice } from '@/common/cashier/formatPrice'
import { shared } from '@/common/cashier/parts/look'
import { MoreRow } from '@/common/cashier/parts/MoreRow'
import { trackClick } from '@/common/cashier/recharge/tracking'
import type { Campaign } from '@/common/cashier/recharge/wire'
import { ExView } from '@/qv/common-components/common/tracker/ExView'

interface RechargeMealsEntryProps {
  list: Campaign[]
  onOpenRechargePop: (offer: Campaign) => void
}

const positionId = 'cashier_rechargemeals'

/** One wide card, or rows of two of which the first shows at once. */
export function RechargeMealsEntry({ list, onOpenRechargePop }: RechargeMealsEntryProps) {
  const [isExpanded, setExpanded] = useState(false)
  const isFolded = list.length > 2 && !isExpanded
  return (
    <>
      <View style={[styles.cards, isFolded && styles.folded]}>
        {(isFolded ? list.slice(0, 2) : list).map((offer, place) => (
          <OfferCard
            key={offer.activityId}
            offer={offer}
            place={place}
            isAlone={list.length === 1}
            onOpen={() => onOpenRechargePop(offer)}
          />
        ))}
      </View>
      {isFolded && <MoreRow title="查看更多" onPress={() => setExpanded(true)} />}
    </>
  )
}

interface OfferCardProps {
  offer: Campaign
  place: number
  isAlone: boolean
  onOpen: () => void
}

function OfferCard({ offer, place, isAlone, onOpen }: OfferCardProps) {
  const { activityTitle, campaignCode = '', ruleId = '', activityId = '', positionImgList, product } = offer
  const ext = { message: activityTitle, campaign_code: campaignCode, ruleId, activityId }
  const picture = positionImgList?.find(({ sort }) => Number(sort) === (isAlone ? 3 : 2))?.positionImg
  const title = formatPrice(product.price, '充', '元')
  const press = useThrottle(() => {
    trackClick(positionId, { ...ext, number: place })
    onOpen()
  }, 500)
  const tappable = {
    role: 'button',
    'aria-label': `${title}，${activityTitle}，去充值`,
    onPress: press,
  } as const
  // Of a card that is alone, only the button takes the tap.
  const [Card, Button] = isAlone ? [View, Pressable] : [Pressable, View]

  return (
    <ExView
      expInfo={{ id: 'default', positionId, ext: { ...ext, number: place + 1 } }}
      threshold={0.2}
      duration={1000}
    >
      <Card {...(!isAlone && tappable)} style={[styles.card, isAlone && styles.wide]}>
        {picture && <Image source={{ uri: picture }} resizeMode="stretch" style={StyleSheet.absoluteFill} />}
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text numberOfLines={1} style={styles.subtitle}>
            {activityTitle}
          </Text>
        </View>
        <Button {...(isAlone && tappable)} style={[shared.row, styles.button, isAlone && styles.largeButton]}>
          <Text style={[styles.buttonText, isAlone && styles.largeButtonText]}>去充值</Text>
        </Button>
      </Card>
    </ExView>
  )
}

const styles = StyleSheet.create({
  cards: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingVertical: ypx(12),
    paddingLeft: ypx(13),
    gap: ypx(9),
  },
  folded: { paddingBottom: 0, marginBottom: -ypx(2) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    width: ypx(158),
    height: ypx(70),
    paddingLeft: ypx(10),
    paddingRight: ypx(8),
    borderRadius: ypx(8),
    backgroundColor: colors.brandPale,
    overflow: 'hidden',
  },
  wide: { width: ypx(325), paddingLeft: ypx(16), paddingRight: ypx(14) },
  texts: { flex: 1, gap: ypx(3) },
  title: { color: colors.text, fontSize: ypx(16), fontWeight: '700' },
  subtitle: { color: colors.kitRed, fontSize: ypx(12) },
  button: {
    height: ypx(24),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(15),
    backgroundColor: colors.kitRed,
  },
  largeButton: { height: ypx(30), paddingHorizontal: ypx(16) },
  buttonText: { color: colors.surface, fontSize: ypx(11), fontWeight: '500' },
  largeButtonText: { fontSize: ypx(13) },
})
