import type { TableMenuItem, TableMenuReply } from '@table/wire/menuItem'
import type { TableProducts } from './menuItems'

/** What many products have alike. */
const alike = [
  'sellTimes',
  'specs',
  'groupSpec',
  'tdProductDosingGroupInfos',
  'tdProductQvDiyInfos',
  'tdKeyModifyGroupinfo',
  'tdComboContentInfos',
  'tdSuperComboContentInfos',
] as const

/** The products as the menu's reply tells them, which says everything only once. */
export function shortMenu({ menus, productGroup }: TableProducts) {
  const shared: TableMenuReply['shared'] = []
  const places = new Map<string, number>()
  function placeOf(fields: Partial<TableMenuItem>): number {
    const text = JSON.stringify(fields)
    if (!places.has(text)) places.set(text, shared.push(fields) - 1)
    return places.get(text)!
  }

  function short({ tdKeyExtAttributeValues = {}, ...record }: TableMenuItem): TableMenuItem {
    const { showName: _name, Product_Description, orgPrice, ...usual } = tdKeyExtAttributeValues
    const shares = [placeOf({ tdKeyExtAttributeValues: usual })]
    for (const field of alike) {
      if (record[field]) shares.push(placeOf({ [field]: record[field] }))
      delete record[field]
    }
    const own = (Product_Description || orgPrice) && { Product_Description, orgPrice }
    return { ...record, shares, ...(own && { tdKeyExtAttributeValues: own }) }
  }
  function shortVariant(key: TableMenuItem): TableMenuItem {
    const { groupId: _group, classId: _class, cnName: _name, ...variant } = short(menus[key.linkId])
    return { ...key, ...variant }
  }
  function shortGroup({
    groupId: _id,
    type: _type,
    productGroupName: _name,
    keys = [],
    ...group
  }: TableMenuItem) {
    return { ...short(group), keys: keys.map(shortVariant) }
  }

  const each = (records: [string, TableMenuItem][], change: typeof short) =>
    Object.fromEntries(records.map(([linkId, record]) => [linkId, change(record)]))
  const single = Object.entries(menus).filter(([, { groupId = '' }]) => !productGroup[groupId])
  return {
    menus: each(single, ({ groupId: _id, ...product }) => short(product)),
    productGroup: each(Object.entries(productGroup), shortGroup),
    shared,
  }
}
