/*
 * Draws one card of a condiment group, with picture, name in two lines, price and a control that
 * depends on the item and its group. A contained group shows fixed counts, an item that allows
 * more than one unit gets a stepper, and the rest are toggled by tapping the whole card. The count
 * is read from page.state and changes are sent through page.tapItem, so the card holds no state.
 */
import { type ChoiceGroup, type ChoiceItem, hasRoom, shownUnits } from '@tableKit/singlePage/choices'
import type { SinglePageControl } from '@tableKit/singlePage/useSinglePage'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx, ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface CondimentsItemsProps {
  page: SinglePageControl
  group: ChoiceGroup
  item: ChoiceItem
  index: number
}

/** From so many characters on, the first line has no room for the tag. */
const FULL_LINE = 5

/** What stands before the first blank, and the rest below; a long word is cut after six characters. */
export function splitFoodNameLines({ cardName, attrTag }: Pick<ChoiceItem, 'cardName' | 'attrTag'>) {
  // Only the first run of blanks splits the name: "A B C" gives "A" and "B C". The s flag lets the
  // rest contain line breaks. Without an inner blank there is no match, and head stays undefined.
  const [, head, rest] = /^(\S+)\s+(.+)$/s.exec(cardName.trim()) ?? []
  // A name of up to six characters leaves an empty second text, which still gets its own line, so
  // cards keep the same height for the name.
  const texts = head ? [head, rest] : [cardName.slice(0, 6), cardName.slice(6)]
  // The tag goes to the second line if that has text or the first is full. Four characters keep it
  // on the first line, five move it to the otherwise empty second, and seven are cut into six and
  // one with the tag after the one.
  const tagged = texts[1] || texts[0].length >= FULL_LINE ? 1 : 0
  return texts.map((text, line) => ({ text, tag: line === tagged ? attrTag : '' }))
}

/** Toppings have lower cards than what has to be chosen; three of either stand in a row. */
function getStyles(index: number, { least }: ChoiceGroup) {
  if (least === 0) return styles.optional
  // Index 1, 4, 7 and so on is the middle card of a row; its margins on both sides make the gaps,
  // so the outer cards need none.
  return [styles.required, index % 3 === 1 && styles.middle]
}

/** A sauce, a topping or something else that goes on a dish. */
export function CondimentsItems({ page, group, item, index }: CondimentsItemsProps) {
  const { selection } = page.state
  const count = shownUnits(selection, group, item)
  const isChosen = count > 0
  // Items of a contained group get no stepper whatever their most is, since withUnits leaves such
  // a group unchanged.
  const hasStepper = item.most > 1 && !group.isContained
  const primary = ThemeColorManager.getPrimaryColor()
  // Later styles win, so the primary colour replaces the card's transparent border. That border
  // has its width from the start, so choosing a card does not shift its content.
  const look = [styles.card, getStyles(index, group), isChosen && { borderColor: primary }]
  // Shared by both wrappers below, which differ only in whether the card itself can be pressed.
  const body = (
    <>
      <QVNetImage
        src={item.picture}
        mode="aspectFill"
        style={group.least === 0 ? styles.small : styles.picture}
      />
      {splitFoodNameLines(item).map(({ text, tag }, line) => (
        <View key={line} style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {text}
          </Text>
          {!!tag && <QVNetImage src={tag} mode="aspectFit" style={styles.tag} />}
        </View>
      ))}
      <View style={styles.foot}>
        <Text style={[styles.price, { color: primary }]}>
          {item.price > 0 ? `+¥${yuan(item.price)}` : ''}
        </Text>
        {group.isContained ? (
          <Text style={styles.contained}>{`已含X${count}`}</Text>
        ) : hasStepper ? (
          <QVCountBox
            count={count}
            iconSize={40}
            soldout={item.soldOut}
            plusDisable={!hasRoom(selection, group, item)}
            plusStyle={{ backgroundColor: primary, borderColor: primary }}
            minusIconColor={primary}
            onPlus={() => page.tapItem(group, item, 1)}
            onMinus={() => page.tapItem(group, item, -1)}
          />
        ) : (
          !item.soldOut && (
            <QVRadio
              isSelected={isChosen}
              iconSize={32}
              colorStyle={{ selectedColor: primary, selectedBorderColor: primary }}
            />
          )
        )}
      </View>
      {item.soldOut && (
        <View style={[StyleSheet.absoluteFill, styles.veil]}>
          <Text style={styles.soldOut}>补货中</Text>
        </View>
      )}
    </>
  )
  // The stepper has its own plus and minus, and contained items cannot be changed, so the card
  // around them is a plain labelled group.
  if (hasStepper || group.isContained)
    return (
      <View role="group" aria-label={item.name} style={look}>
        {body}
      </View>
    )
  // The radio has no handler of its own: the press on the card does the work, without a direction.
  // Sold-out cards are disabled and show the veil instead of a radio.
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChosen}
      disabled={item.soldOut}
      style={look}
      onPress={() => page.tapItem(group, item)}
    >
      {body}
    </Pressable>
  )
}

/**
 * The automatic top margin of foot pushes price and control to the bottom of the fixed-height
 * card.
 */
const styles = StyleSheet.create({
  card: {
    paddingTop: ypx(6),
    paddingHorizontal: ypx(7),
    borderWidth: ypx(1),
    borderColor: 'transparent',
    borderRadius: ypx(8),
    overflow: 'hidden',
    backgroundColor: colors.surface,
    boxShadow: '0 0 2px rgba(0, 0, 0, 0.15)',
  },
  optional: { width: ypx(110), height: rpx(314), marginRight: rpx(11), marginBottom: rpx(10) },
  required: { width: ypx(113), height: rpx(368), marginBottom: rpx(5) },
  middle: { marginHorizontal: rpx(12) },
  picture: { alignSelf: 'center', width: ypx(97), height: ypx(97), borderRadius: ypx(6) },
  small: { alignSelf: 'center', width: ypx(74), height: ypx(74), borderRadius: ypx(6) },
  line: { flexDirection: 'row', alignItems: 'center', gap: rpx(4), height: rpx(34) },
  name: { flexShrink: 1, fontSize: rpx(26), lineHeight: rpx(34), fontWeight: '500', color: '#111' },
  tag: { width: rpx(26), height: rpx(26) },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 'auto',
    height: rpx(52),
    marginBottom: rpx(8),
  },
  price: { fontSize: rpx(26), fontWeight: '500' },
  contained: { fontSize: rpx(22), color: '#888' },
  veil: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(248, 248, 248, 0.7)' },
  soldOut: {
    width: rpx(100),
    height: rpx(100),
    borderRadius: rpx(50),
    textAlign: 'center',
    fontSize: rpx(24),
    lineHeight: rpx(100),
    color: colors.surface,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
})

// The registry key is a string of its own and does not follow a renaming of the component.
register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentSinglePageComponentsCondimentsItems', {
  default: CondimentsItems,
})
