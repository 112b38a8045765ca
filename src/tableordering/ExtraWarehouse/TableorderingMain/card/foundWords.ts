import { madeAs } from '@table/menu/names'
import type { FoundItem } from '@table/wire/menuCalls'
import type { HighlightSegment } from '@/qv/common-components/advanced/menu-card/menuProduct'

/** A text in pieces; the search has put "<em>" and "</em>" around what it found. */
export function resolveName(text = ''): HighlightSegment[] {
  const found = new Set(Array.from(text.matchAll(/([^<>]+)<\/em>/g), ([, part]) => part))
  const pieces = text.split(/<\/?em>/).filter(Boolean)
  return pieces.map((data) => ({ data, isNormal: !found.has(data) }))
}

/** What a search result says about a dish. */
export function foundWordsOf(food: FoundItem) {
  const { name, descCn, contentsDescCn } = food.extraParam ?? {}
  return {
    ...(name && {
      hitShowNameCnArr: [resolveName(name + madeAs(food))],
      name_in_second_line: false,
      hot_in_second_line: false,
    }),
    hitDescArr: resolveName(descCn || contentsDescCn),
  }
}
