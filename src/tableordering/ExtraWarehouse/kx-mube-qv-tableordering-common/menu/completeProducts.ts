import type { TableMenuItem, TableMenuReply } from '@table/wire/menuItem'

function menuFlagOf({ tdSuperComboContentInfos, tdComboContentInfos, keys }: TableMenuItem) {
  if (tdSuperComboContentInfos) return 'S'
  return tdComboContentInfos ? 'M' : keys ? 'P1' : 'P'
}

/**
 * A large menu is read while the diner waits, so its reply says everything only once. This gives each product the whole
 * record again, and each variant a place in `menus`. It changes the reply, as copies would take longer than the rest.
 */
export function completeProducts({ menus, productGroup = {}, shared = [] }: TableMenuReply) {
  function complete(product: TableMenuItem) {
    const own = product.tdKeyExtAttributeValues
    for (const place of product.shares ?? []) Object.assign(product, shared[place])
    product.shares = undefined
    const attributes = { ...product.tdKeyExtAttributeValues, ...own }
    attributes.showName ??= product.cnName
    attributes.menuFlag ??= menuFlagOf(product)
    product.tdKeyExtAttributeValues = attributes
    return product
  }
  for (const product of Object.values(menus)) complete(product).groupId ??= product.linkId
  for (const group of Object.values(productGroup)) {
    const { linkId: groupId, classId, cnName, keys = [] } = complete(group)
    Object.assign(group, { type: 'group', groupId, productGroupName: cnName })
    for (const variant of keys)
      menus[variant.linkId] = complete(Object.assign(variant, { groupId, classId, cnName }))
  }
}
