import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { KIT_RED } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { trackClick, trackExposure } from '@/qv/ordering/discount/tracking'
import { addFood } from '@/qv/ordering/services/foodService'
import type { PrimeMembership, PrimeOffer } from '@/qv/ordering/wire/offers'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

const USABLE = 1
const ADDS_A_DISH = 1
const FOLDED_NOTES = 2
const hindrances: Record<number, string | undefined> = { 2: '权益当前时段不可用', 3: '今日次数已用完' }

/** The benefits of the customer's card, or the card that would bring them. */
export function MemberTab({
  card,
  canAdd,
  screen,
}: {
  card: PrimeMembership
  canAdd: boolean
  screen: Screen
}) {
  const { primeName, userPrimeOfferList: offers = [], recommendDetailPic, notes = [] } = card

  function onPrimeOfferClick({ jumpType, offerStatus, name, product }: PrimeOffer) {
    if (jumpType === ADDS_A_DISH && offerStatus === USABLE && canAdd) {
      trackClick('discountcenter_addpurchase', { tip: name })
      DataControl.getLayer('promotionCenterLayer')?.closeAction?.()
      return void addFood({ food: product, screen, isMinPlus: true })
    }
    const message = hindrances[offerStatus] ?? '权益暂时无法使用'
    toastInMiddle(message)
    trackExposure('discountcenter_toast', { message })
  }

  return (
    <ScrollView contentContainerStyle={styles.column} showsVerticalScrollIndicator={false}>
      {offers.length > 0 ? (
        <PrimeFeeHeadInfo card={card} />
      ) : (
        <NetworkImage src={recommendDetailPic} mode="widthFix" style={styles.picture} />
      )}
      {offers.map((offer) => (
        <Benefit key={offer.name} offer={offer} onPress={() => onPrimeOfferClick(offer)} />
      ))}
      <Notice title={`${primeName}权益说明`} notes={notes} />
    </ScrollView>
  )
}

function Notice({ title, notes }: { title: string; notes: string[] }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <View style={styles.notice}>
      <Text style={styles.noticeTitle}>{title}</Text>
      {(isOpen ? notes : notes.slice(0, FOLDED_NOTES)).map((note) => (
        <Text key={note} style={styles.note}>
          {note}
        </Text>
      ))}
      {notes.length > FOLDED_NOTES && (
        <Pressable role="button" aria-expanded={isOpen} style={styles.fold} onPress={() => setOpen(!isOpen)}>
          <Text style={styles.note}>{isOpen ? '收起' : '展开全部'}</Text>
          <QVIcon type={isOpen ? 'arrow-up' : 'arrow-down'} size={24} color={colors.textSoft} />
        </Pressable>
      )}
    </View>
  )
}

function PrimeFeeHeadInfo({ card }: { card: PrimeMembership }) {
  const { primeName, userPrimeOfferList = [], saving = 0, validity = '' } = card
  const usable = userPrimeOfferList.filter(({ offerStatus }) => offerStatus === USABLE).length
  const summary = [
    saving > 0 && `累计已省${separateLightPrice(saving)}元`,
    Number(validity) > 0 && `还剩${validity.trim()}天到期`,
  ].filter(Boolean)
  return (
    <View style={styles.head}>
      <Text numberOfLines={1} style={styles.headTitle}>
        {primeName}·
        {usable > 0 ? (
          <>
            当前有<Text style={styles.usable}>{usable}</Text>个权益可用
          </>
        ) : (
          '暂无可用权益哦'
        )}
      </Text>
      {summary.length > 0 && <Text style={styles.summary}>{summary.join('，')}</Text>}
    </View>
  )
}

function Benefit({ offer: { name, offerStatus, product }, onPress }: { offer: PrimeOffer; onPress(): void }) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      style={[styles.benefit, offerStatus !== USABLE && styles.faded]}
      onPress={onPress}
    >
      <NetworkImage
        src={DataControl.combineImageUrl(product.imageUrlNew.S)}
        mode="aspectFill"
        style={styles.dish}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.price}>
          ¥{separateLightPrice(product.price)}
          {!!product.orgPrice && <Text style={styles.struck}>¥{separateLightPrice(product.orgPrice)}</Text>}
        </Text>
      </View>
      <Text style={styles.pill}>去使用</Text>
    </Pressable>
  )
}

const GOLD = '#F1D495'

const styles = StyleSheet.create({
  column: { gap: rpx(20), padding: rpx(20) },
  picture: { width: '100%', borderRadius: rpx(16), overflow: 'hidden' },
  head: {
    gap: rpx(8),
    padding: rpx(32),
    borderRadius: rpx(16),
    backgroundImage: 'linear-gradient(110deg, #4A3A2A, #1F1A15)',
  },
  headTitle: { fontSize: rpx(32), fontWeight: '600', color: GOLD },
  usable: { marginHorizontal: rpx(4), color: '#FFFFFF' },
  summary: { fontSize: rpx(24), color: GOLD, opacity: 0.8 },
  benefit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(20),
    padding: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  faded: { opacity: 0.5 },
  dish: { width: rpx(128), height: rpx(128), borderRadius: rpx(12), overflow: 'hidden' },
  texts: { flex: 1, gap: rpx(12) },
  name: { fontSize: rpx(28), fontWeight: '500', color: '#111111' },
  price: { fontSize: rpx(36), fontWeight: '600', color: KIT_RED },
  struck: {
    marginLeft: rpx(8),
    fontSize: rpx(22),
    fontWeight: '400',
    color: colors.textFaint,
    textDecorationLine: 'line-through',
  },
  pill: {
    paddingHorizontal: rpx(28),
    borderRadius: rpx(28),
    backgroundColor: GOLD,
    fontSize: rpx(24),
    lineHeight: rpx(54),
    color: '#462800',
  },
  notice: {
    gap: rpx(12),
    padding: rpx(24),
    borderWidth: 1,
    borderColor: 'rgba(210, 35, 51, 0.20)',
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  fold: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(8),
    height: rpx(48),
  },
  noticeTitle: { fontSize: rpx(24), fontWeight: '500', color: '#111111' },
  note: { fontSize: rpx(24), lineHeight: rpx(30), textAlign: 'justify', color: colors.textSoft },
})
