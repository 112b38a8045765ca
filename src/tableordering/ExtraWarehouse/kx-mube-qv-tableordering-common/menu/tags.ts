import { menuState } from '@table/state/menu/slice'
import { type MenuTag, TAG_TYPE } from '@table/wire/menuItem'

export const tagsOfType = (linkId: string, tagType: string | number): MenuTag[] =>
  menuState().tagServer[linkId]?.tags?.[String(tagType)] ?? []

/** A product's tag of the type; an empty record without one. A card's price can come with several of its offers. */
export function targetTagServeData(linkId: string, tagType: string | number): Partial<MenuTag> {
  const [first, ...more] = tagsOfType(linkId, tagType)
  if (!first || String(tagType) !== TAG_TYPE.PRIME) return first ?? {}
  return { ...first, activityIds: [first, ...more].flatMap(({ activityIds = [] }) => activityIds) }
}

/** The products with a tag of the type. */
export const linkIdsWithTag = (tagType: string | number): string[] =>
  Object.keys(menuState().tagServer).filter(
    (linkId) => String(tagsOfType(linkId, tagType)[0]?.tagType) === String(tagType),
  )
