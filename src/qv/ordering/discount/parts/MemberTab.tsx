import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CardBenefit, CardHead } from '@/qv/common-components/business/discount-centre/cardParts'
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
        <CardBenefit
          key={offer.name}
          name={offer.name}
          picture={DataControl.combineImageUrl(offer.product.imageUrlNew.S)}
          price={separateLightPrice(offer.product.price)}
          listPrice={offer.product.orgPrice ? separateLightPrice(offer.product.orgPrice) : undefined}
          isUsable={offer.offerStatus === USABLE}
          onPress={() => onPrimeOfferClick(offer)}
        />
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
  return (
    <CardHead
      name={primeName}
      usable={userPrimeOfferList.filter(({ offerStatus }) => offerStatus === USABLE).length}
      saving={saving > 0 ? separateLightPrice(saving) : undefined}
      validityDays={Number(validity) > 0 ? validity.trim() : undefined}
    />
  )
}

const styles = StyleSheet.create({
  column: { gap: rpx(20), padding: rpx(20) },
  picture: { width: '100%', borderRadius: rpx(16), overflow: 'hidden' },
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
