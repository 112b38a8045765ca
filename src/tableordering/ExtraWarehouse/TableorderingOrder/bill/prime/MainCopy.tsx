/*
 * Renders the sentence that promotes the card, chosen by the offer's primeCopyType. For the
 * current discount it is built here around the saving passed in; for the other two known types the
 * pieces come ready in mainCopyTexts.
 */
import type { CardOffer } from '@table/wire/order'
import { StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { cardLooks } from '@/qv/common-components/business/prime-view/cardLooks'

export const PRIME_PUSH_CARD_COPY_TYPE = {
  CURRENT_DISCOUNT: 'currentDiscount',
  HISTORY_SAVING: 'historySaving',
  CARD_PROM_TIP: 'cardPromTip',
} as const

/** What the card would do for the diner: for this order, or by what it did before. The amount is fen. */
export function MainCopy({ card, saving }: { card: CardOffer; saving: number }) {
  const { primeCopyType, mainCopyTexts = [] } = card
  const { CURRENT_DISCOUNT, HISTORY_SAVING, CARD_PROM_TIP } = PRIME_PUSH_CARD_COPY_TYPE
  if (primeCopyType === CURRENT_DISCOUNT) {
    // Splits at the point to set the two parts in different sizes: '12.5' gives '12' and '5'.
    // Without a point fraction is undefined, and no point is drawn.
    const [whole, fraction] = yuan(saving).split('.')
    return (
      <Text style={styles.copy}>
        购卡本单立减
        <Text style={styles.whole}>{whole}</Text>
        {fraction && <Text style={styles.fraction}>.{fraction}</Text>}元
      </Text>
    )
  }
  // A type that is not known here shows nothing, rather than pieces of unclear meaning.
  if (primeCopyType !== HISTORY_SAVING && primeCopyType !== CARD_PROM_TIP) return null
  return (
    <Text style={styles.copy}>
      {mainCopyTexts.map(({ text, highlight }, place) => (
        <Text key={`${text}_${place}`} style={highlight && styles.fraction}>
          {text}
        </Text>
      ))}
    </Text>
  )
}

const { text, amount } = cardLooks.premium

const styles = StyleSheet.create({
  copy: { fontSize: rpx(24), color: text },
  whole: { fontSize: rpx(34), fontWeight: '700', color: amount },
  fraction: { fontWeight: '600', color: amount },
})
