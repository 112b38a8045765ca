import { fetchPrimeCardUserProtocol } from '@table/state/offers/primeProtocol'
import { getPrimeCardSummary } from '@table/state/orders/lines/totals'
import { showToast } from '@table/utils/dialogs'
import type { CardOffer, TableOrder } from '@table/wire/order'
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { useOneAtATime } from '@/platform/oneAtATime'
import { RuleSheet, type RuleSheetHandle, RuleText } from '@/qv/common-components/advanced/RuleSheet'
import { look } from '@/qv/common-components/business/bill/look'
import { cardLooks } from '@/qv/common-components/business/prime-view/cardLooks'
import { Tick } from '@/qv/common-components/business/prime-view/cardParts'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { trackMore } from './cardOffer'
import { MainCopy } from './MainCopy'

interface CardOfferViewProps {
  order: TableOrder
  card: CardOffer
  isTicked: boolean
  isAgreed: boolean
  /** The agreement is still to be ticked, and the diner wants to go on. */
  isReminded?: boolean
  onToggleCard(): unknown
  onToggleAgreement(): unknown
}

const ink = cardLooks.premium

/** The paid membership card, as it is offered with the order. */
export function CardOfferView({ order, card, isTicked, isAgreed, ...props }: CardOfferViewProps) {
  const [showMore, setShowMore] = useState(false)
  const name = card.primeMemberTypeName || '尊享卡'
  const agreed = order.buyPrimeCards?.filter(({ consentAgreement }) => consentAgreement !== 0)
  const buyers = getPrimeCardSummary({ ...order, buyPrimeCards: agreed }).boughtUserList
  const color = { color: ink.text }

  function toggleMore() {
    trackMore(showMore)
    setShowMore(!showMore)
  }
  return (
    <View role="group" aria-label={name} style={[look.card, styles.card, { backgroundImage: ink.ground }]}>
      <Pressable
        role="checkbox"
        aria-checked={isTicked}
        aria-label={`购买${name}`}
        style={[look.row, styles.offer]}
        onPress={props.onToggleCard}
      >
        <View style={styles.words}>
          <Text numberOfLines={1} style={[styles.name, color]}>
            {name}
            {card.isRenew === 1 && <Text style={styles.small}> 还有{card.endDays}天到期，可续费</Text>}
          </Text>
          <MainCopy
            card={card}
            saving={getPrimeCardSummary(order).buyCardPromotionAmount || card.cardDisAmount || 0}
          />
        </View>
        <View style={styles.prices}>
          <Text style={[styles.small, color]}>
            ¥<Text style={styles.price}>{yuan(card.cardPrice)}</Text>/{card.periodOfValidity}
          </Text>
          {(card.originalPrice ?? 0) > (card.cardPrice ?? 0) && (
            <Text style={[styles.small, styles.struck, color]}>¥{yuan(card.originalPrice)}</Text>
          )}
        </View>
        <Tick look={ink} size={40} state={isTicked ? 'on' : 'off'} />
      </Pressable>
      <View style={[look.row, styles.agreement]}>
        <Pressable
          role="checkbox"
          aria-checked={isAgreed}
          aria-label="同意尊享卡服务协议"
          style={[look.row, styles.tick]}
          onPress={props.onToggleAgreement}
        >
          <Tick look={ink} size={28} state={isTicked ? (isAgreed ? 'on' : 'off') : 'disabled'} />
          <Text style={[styles.small, color, props.isReminded && styles.reminded]}>我已阅读并同意</Text>
        </Pressable>
        <Agreement />
        <Pressable
          role="button"
          aria-expanded={showMore}
          style={[look.row, styles.more]}
          onPress={toggleMore}
        >
          <Text style={[styles.small, color]}>{showMore ? '收起' : '展开'}</Text>
          <QVIcon type={showMore ? 'arrow-up' : 'arrow-down'} size={26} color={ink.text} />
        </Pressable>
      </View>
      {showMore && (
        <View style={styles.details}>
          <Text style={[styles.small, color]}>{card.onlineSubtitle}</Text>
          {buyers.map((buyer) => (
            <Text key={buyer.phone || buyer.name} style={[styles.small, color]}>
              {buyer.name} {buyer.phone} 已选购{buyer.cardName} ¥{yuan(buyer.price)}
            </Text>
          ))}
        </View>
      )}
    </View>
  )
}

function Agreement() {
  const sheet = useRef<RuleSheetHandle>(null)
  const [agreement, setAgreement] = useState<Awaited<ReturnType<typeof fetchPrimeCardUserProtocol>>>(null)
  const show = useOneAtATime(async () => {
    const fetched = agreement ?? (await fetchPrimeCardUserProtocol().catch(() => null))
    if (!fetched) return showToast('协议没有加载出来，请稍后再试')
    setAgreement(fetched)
    sheet.current?.openAction()
  })
  return (
    <>
      <Pressable role="link" style={[look.row, styles.link]} onPress={show}>
        <Text style={[styles.small, styles.linkText, { color: ink.text }]}>服务协议</Text>
      </Pressable>
      <RuleSheet ref={sheet} title={agreement?.title ?? '服务协议'}>
        <RuleText>{agreement?.value}</RuleText>
      </RuleSheet>
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginHorizontal: rpx(32), paddingHorizontal: 0, overflow: 'hidden' },
  offer: { gap: rpx(16), minHeight: rpx(132), paddingHorizontal: rpx(24) },
  words: { flex: 1, gap: rpx(6) },
  name: { fontSize: rpx(28), fontWeight: '600' },
  small: { fontSize: rpx(22) },
  prices: { alignItems: 'flex-end' },
  price: { fontSize: rpx(40), fontWeight: '700' },
  struck: { textDecorationLine: 'line-through', opacity: 0.7 },
  agreement: { height: rpx(72), backgroundColor: 'rgba(128, 96, 40, 0.14)' },
  tick: { alignSelf: 'stretch', gap: rpx(10), paddingLeft: rpx(24) },
  reminded: { fontWeight: '700', textDecorationLine: 'underline' },
  link: { flex: 1, alignSelf: 'stretch' },
  linkText: { textDecorationLine: 'underline' },
  more: { alignSelf: 'stretch', paddingHorizontal: rpx(16) },
  details: { gap: rpx(8), padding: rpx(24) },
})
