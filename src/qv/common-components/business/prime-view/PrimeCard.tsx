import { memo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVToolTip } from '@/qv/common-components/common/QVToolTip'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { cardLooks } from './cardLooks'
import { CornerTag, SavingLine, Tick } from './cardParts'
import type { OfferedCard } from './offeredCard'

interface PrimeCardProps {
  /** 1 alone, 2 among others in the swiper. */
  type: 1 | 2
  data: OfferedCard
  orderId?: string
  isShowPrimeServiceTip?: boolean
  /** Another number has the reminder, which fades away, show anew. */
  reminderCount?: number
  isCheckedService: boolean
  toggleSelect(card: OfferedCard): void
  onCheckedService(card: OfferedCard): void
  onShowService(agreement: { key: string }): void
  /** The unfolded picture's height, in design units. */
  onChangeHeight?(extra: number): void
  onExpandChange?(change: { id: string; isExpand: boolean }): void
}

export const CARD_WIDTH = { 1: 622, 2: 500 }

export const PrimeCard = memo(function PrimeCard({ type, data: card, orderId, ...props }: PrimeCardProps) {
  const { primeCardId, primeMemberTypeName: name, isSelected = false } = card
  const { isCheckedService } = props
  const [isExpand, setExpand] = useState(false)
  const isDelivery = name === 'Velocard'
  const look = isDelivery ? cardLooks.delivery : cardLooks.premium
  const benefits = isDelivery ? undefined : card.expandImageUrl?.split(',')[type - 1]
  const ink = { color: look.text }

  const track = (event: string, params: object) =>
    commonComponentsTracker.onEvent(event, {
      eventType: 'onClickEvent',
      params: { orderid: orderId, primetype: card.primeMemberTypeId, primeid: primeCardId, ...params },
    })
  function select() {
    track('confirmorder_prime', { switch: isSelected ? 'N' : 'Y', primeid: card.primeCardActivityId })
    props.toggleSelect(card)
  }
  function tick() {
    track('confirmorder_agreement', { switch: isCheckedService ? 'N' : 'Y' })
    props.onCheckedService(card)
  }
  function unfold() {
    track('confirmorder_primemore', { type: isExpand ? 'retract' : 'expand' })
    setExpand(!isExpand)
    props.onExpandChange?.({ id: primeCardId, isExpand: !isExpand })
  }

  return (
    <View
      role="group"
      aria-label={name}
      style={[styles.card, { width: rpx(CARD_WIDTH[type]), backgroundImage: look.ground }]}
    >
      <CornerTag card={card} look={look} />
      <View style={[styles.row, styles.offer]}>
        <SavingLine card={card} look={look} />
        <Pressable
          role="checkbox"
          aria-label={`购买${name}`}
          aria-checked={isSelected}
          style={[styles.row, styles.price]}
          onPress={select}
        >
          <View style={styles.prices}>
            {!!Number(card.originPrice) && (
              <Text style={[styles.small, styles.struck, ink]}>¥{card.originPrice}</Text>
            )}
            <Text style={[styles.small, ink]}>
              <Text style={styles.figure}>{card.price}</Text>元{card.periodOfValidity}
            </Text>
          </View>
          <Tick look={look} size={40} state={isSelected ? 'on' : 'off'} />
          {!!card.rightTipText && (
            <QVToolTip
              tipTittle={card.rightTipText}
              style={[styles.priceTip, card.isRenew === 1 && styles.besideDays]}
              contentStyle={styles.bubble}
            />
          )}
        </Pressable>
      </View>
      <View style={[styles.row, styles.agreement]}>
        <Pressable
          role="checkbox"
          aria-checked={isSelected && isCheckedService}
          style={[styles.row, styles.tick]}
          onPress={tick}
        >
          <Tick look={look} size={28} state={isSelected ? (isCheckedService ? 'on' : 'off') : 'disabled'} />
          <Text style={[styles.small, ink]}>我已阅读并同意</Text>
        </Pressable>
        <Pressable
          role="link"
          style={styles.row}
          onPress={() => props.onShowService({ key: 'huiyuanfufeixieyi' })}
        >
          <Text style={[styles.small, styles.link, ink]}>服务协议</Text>
        </Pressable>
        <Pressable aria-hidden tabIndex={-1} style={styles.rest} onPress={tick} />
        {!!benefits && (
          <Pressable role="button" style={[styles.row, styles.more]} onPress={unfold}>
            <Text style={[styles.small, ink]}>{isExpand ? '收起' : '查看全部'}</Text>
            <QVIcon type={isExpand ? 'arrow-up' : 'arrow-down'} size={26} color={look.text} />
          </Pressable>
        )}
        {props.isShowPrimeServiceTip && isSelected && !isCheckedService && (
          <QVToolTip
            key={props.reminderCount}
            isNeedAnimation
            tipTittle="请阅读并勾选"
            style={styles.reminder}
            contentStyle={styles.bubble}
            triangleStyle={styles.reminderArrow}
          />
        )}
      </View>
      {isExpand && (
        <NetworkImage
          src={benefits}
          mode="widthFix"
          needDefaultImage={false}
          style={{ width: rpx(CARD_WIDTH[type]) }}
          onLoad={({ detail }) => props.onChangeHeight?.((CARD_WIDTH[type] * detail.height) / detail.width)}
        />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: rpx(20) },
  row: { flexDirection: 'row', alignItems: 'center' },
  offer: { height: rpx(132), paddingLeft: rpx(20) },
  price: { alignSelf: 'stretch', gap: rpx(12), paddingLeft: rpx(8), paddingRight: rpx(20) },
  prices: { alignItems: 'flex-end' },
  small: { fontSize: rpx(22) },
  figure: { fontSize: rpx(44), lineHeight: rpx(48), fontWeight: '700' },
  struck: { textDecorationLine: 'line-through', opacity: 0.7 },
  priceTip: { top: rpx(-18), right: rpx(64) },
  /** The tag of a renewal is longer, and ends with the days that are left. */
  besideDays: { right: rpx(20) },
  bubble: { width: 'auto', paddingHorizontal: rpx(14) },
  agreement: { alignItems: 'stretch', height: rpx(72), backgroundColor: 'rgba(128, 96, 40, 0.14)' },
  tick: { gap: rpx(10), paddingLeft: rpx(24) },
  link: { textDecorationLine: 'underline' },
  rest: { flex: 1 },
  more: { paddingHorizontal: rpx(16) },
  reminder: { top: rpx(-20), left: rpx(12), right: 'auto', alignItems: 'flex-start' },
  reminderArrow: { marginLeft: rpx(18) },
})
