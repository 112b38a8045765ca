/*
 * Draws the choosable part of the product sheet: first a section for each size level, then one
 * panel for each choice group, picked by the group's kind. Everything shown is derived from
 * page.state, and the sections keep no selection of their own. A tap goes to page.tapSpec or
 * page.tapItem, and the sections show the outcome when they are rendered with the next state. Each
 * group panel sits in a wrapper that compares the group with page.missing, so that an unfinished
 * group can be marked and scrolled to.
 */
import { getImageUrl } from '@table/menu/pictures'
import {
  type ChoiceGroup,
  type ChoiceItem,
  hasRoom,
  shownUnits,
  titleOf,
  unitsIn,
} from '@tableKit/singlePage/choices'
import { type ShownLevel, shownLevels } from '@tableKit/singlePage/specSelection'
import { specExposure } from '@tableKit/singlePage/tracking'
import type { SinglePageControl } from '@tableKit/singlePage/useSinglePage'
import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { elementOf } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'
import { QVSelector } from '@/qv/common-components/advanced/selector/QVSelector'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { RoundSection } from '@/qv/product-detail/customise/RoundSection'
import { CondimentsItems } from './CondimentsItems'

interface PageProps {
  page: SinglePageControl
}

/** All that can be chosen of the product. */
export function ChoiceSections({ page }: PageProps) {
  const { group, food, groups } = page.state
  // Recipe and topping groups both carry the key '3_0', so the React key adds the kind; with the
  // group key alone the two siblings would clash.
  return (
    <>
      {shownLevels(group, food).map((level, index) => (
        <SpecSection key={level.specId} {...{ page, level, index }} />
      ))}
      {groups.map((choices) => (
        <Pointed key={choices.key + choices.kind} group={choices} page={page}>
          {choices.kind === 'condiment' && <CondimentsPanel group={choices} page={page} />}
          {choices.kind === 'wish' && <Wishes group={choices} page={page} />}
          {(choices.kind === 'recipe' || choices.kind === 'topping') && (
            <BatchBasicsList group={choices} page={page} />
          )}
        </Pointed>
      ))}
    </>
  )
}

/**
 * The index is the level's place among the shown levels, and tapSpec needs it to know which level
 * the option belongs to.
 */
function SpecSection({ page, level, index }: PageProps & { level: ShownLevel; index: number }) {
  // With no option selected the empty object leaves specDesc undefined, and the section has no
  // tip.
  const { specDesc } = level.specDetails.find(({ isSelected }) => isSelected) ?? {}
  const isNamed = page.state.food.tdKeyExtAttributeValues?.basic_category
  // The || in onClick drops a tap on the option that is already selected; other taps go on to
  // tapSpec, which also receives the option's hindrance.
  return (
    <ExView threshold={0.5} expInfo={specExposure(page.state, level)}>
      <RoundSection title={titleOf(level.specName)} tip={specDesc && isNamed ? `“${specDesc}”` : undefined}>
        {level.specDetails.map((option) => (
          <QVSelector
            key={option.specCode}
            type={option.filterUrl ? 'image' : 'text'}
            src={option.filterUrl && getImageUrl(option.filterUrl)}
            title={option.specLabel}
            isSelected={option.isSelected}
            soldout={option.hindrance === 'soldOut'}
            // It offers to tell when it is back.
            allowSoldOutClick
            tagText={option.hindrance === 'offTime' ? '非售卖时段' : undefined}
            onClick={() => option.isSelected || page.tapSpec(index, option)}
          />
        ))}
      </RoundSection>
    </ExView>
  )
}

interface GroupProps extends PageProps {
  group: ChoiceGroup
}

/** Comes into view, with a mark, when the diner has forgotten it. */
function Pointed({ page, group, children }: GroupProps & { children: ReactNode }) {
  const view = useRef<View>(null)
  // Without a missing group both values are undefined, and no group key matches.
  const { key, times } = page.missing ?? {}
  // The units are counted again here, so the mark goes as soon as the group is filled, even while
  // page.missing still names it. With least 2, one unit keeps the mark and the second removes it.
  // Recipe and topping groups have least 0 and are never marked.
  const isMissing = key === group.key && unitsIn(page.state.selection[key]) < group.least
  // Having times among the dependencies makes the scroll run again when it changes while the same
  // group is still missing; isMissing alone would stay true and the effect would not repeat.
  useEffect(() => {
    const behavior = wantsMotion() ? 'smooth' : 'auto'
    if (isMissing && times) elementOf(view.current)?.scrollIntoView({ block: 'center', behavior })
  }, [isMissing, times])
  return (
    <View ref={view} style={isMissing && styles.missing}>
      {children}
    </View>
  )
}

/**
 * Only one limit is told, and the lower one goes first: 2 to 2 gives 必选2份, 1 to 3 gives 至少选1份, 0
 * to 3 gives 最多选3份. With least 0 and an infinite most there is no tip.
 */
const rangeOf = ({ least, most, isContained }: ChoiceGroup) => {
  if (isContained) return ''
  if (least > 0) return least === most ? `必选${least}份` : `至少选${least}份`
  return Number.isFinite(most) ? `最多选${most}份` : ''
}

function CondimentsPanel({ page, group }: GroupProps) {
  return (
    <RoundSection title={group.isContained ? '包含餐品' : titleOf(group.name)} tip={rangeOf(group)}>
      <View style={styles.cards}>
        {group.items.map((item, index) => (
          <CondimentsItems key={item.id} {...{ page, group, item, index }} />
        ))}
      </View>
    </RoundSection>
  )
}

/**
 * A wish is on or off, so tapItem gets no direction here, unlike the calls from the steppers.
 */
function Wishes({ page, group }: GroupProps) {
  return (
    <RoundSection title={titleOf(group.name)}>
      {group.items.map((item) => (
        <QVSelector
          key={item.id}
          type="text"
          title={item.name}
          soldout={item.soldOut}
          isSelected={shownUnits(page.state.selection, group, item) > 0}
          textSelectorStyle={shownUnits(page.state.selection, group, item) === 0 && styles.idle}
          onClick={() => page.tapItem(group, item)}
        />
      ))}
    </RoundSection>
  )
}

const soldOutColors = { backgroundColor: '#A0A0A0', textColor: colors.surface }

/**
 * The box counts units beyond the recipe: with 2 in the recipe and 3 in the selection it shows 1.
 * Recipe and topping panels read the same selection entry, so units added in one also use up the
 * room that hasRoom finds for the other.
 */
function BatchBasicsList({ page, group }: GroupProps) {
  const primary = ThemeColorManager.getPrimaryColor()
  // The grams are left out when unknown or 0. An item with a defaultQty reads 已含，再加, because its
  // price applies to units on top of the included ones; others read 加料.
  const line = (item: ChoiceItem) => (
    <View key={item.id} role="group" aria-label={item.name} style={styles.line}>
      {item.soldOut && <QVTag title="补货中" colorStyle={soldOutColors} />}
      <Text style={[styles.name, item.soldOut && styles.faint]}>
        {`${item.name}${item.perGrammage ? `${item.perGrammage}g` : ''}（${item.defaultQty ? '已含，再加' : '加料'}+¥${yuan(item.price)}）`}
      </Text>
      <QVCountBox
        minusShow
        count={shownUnits(page.state.selection, group, item)}
        soldout={item.soldOut}
        plusDisable={!hasRoom(page.state.selection, group, item)}
        plusStyle={{ backgroundColor: primary, borderColor: primary }}
        minusIconColor={primary}
        onPlus={() => page.tapItem(group, item, 1)}
        onMinus={() => page.tapItem(group, item, -1)}
      />
    </View>
  )
  return (
    <RoundSection title={group.name} explainsExtras>
      {group.items.map(line)}
    </RoundSection>
  )
}

const styles = StyleSheet.create({
  missing: { backgroundColor: '#FFF6F5' },
  cards: { flexDirection: 'row', flexWrap: 'wrap', width: rpx(702) },
  idle: { borderWidth: rpx(2), margin: rpx(2) },
  line: { flexDirection: 'row', alignItems: 'center', gap: rpx(8), width: '100%', minHeight: rpx(52) },
  name: { flex: 1, fontSize: rpx(28), color: '#111111', wordBreak: 'break-all' },
  faint: { color: '#A0A0A0' },
})
