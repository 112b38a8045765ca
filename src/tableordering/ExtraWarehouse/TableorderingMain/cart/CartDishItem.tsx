import { productOf } from '@table/menu/menuData'
import { getImageUrl } from '@table/menu/pictures'
import { dealPrice } from '@table/menu/prices'
import { getItemDiscountBadge } from '@table/state/orders/lines/badges'
import type { CartItem } from '@table/state/orders/lines/cartItem'
import { getCartItemDescription } from '@table/state/orders/lines/description'
import type { Diner } from '@table/wire/order'
import { RefillTag } from '@tableKit/kit/RefillTag'
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { LineTitle } from './LineTitle'
import { MealDetails } from './MealDetails'

interface CartDishItemProps {
  item?: CartItem
  /** Stands before the name in place of the line's own mark. */
  mark?: string
  /** It came along with the line above. */
  isAttached?: boolean
  /** The mate whose dish it is. */
  owner?: Diner
  onEdit?(): void
  /** At the lower right: the stepper, or how many there are. */
  children?: ReactNode
}

const nothing: Partial<CartItem> = { nameCn: '' }

/** One line of the cart. */
export function CartDishItem({
  item = nothing as CartItem,
  mark,
  isAttached,
  owner,
  onEdit,
  children,
}: CartDishItemProps) {
  const [isUnfolded, setUnfolded] = useState(false)
  const { nameCn, quantity, price, realPrice, imageUrl, mealItems, linkId, groupId = linkId } = item
  // The badges and texts of offers come from the order.
  useAppSelector(({ orders }) => orders.order?.usedPromotions)
  const isMeal = Boolean(mealItems?.length)
  const description = getCartItemDescription({ ...item, visible: isUnfolded })
  const isRefilled = productOf(groupId)?.tdKeyExtAttributeValues?.Free_Refill === 'Y'
  return (
    <View role="listitem" aria-label={nameCn} style={[styles.line, isAttached && styles.attached]}>
      <View>
        <QVNetImage
          src={getImageUrl(imageUrl)}
          mode="aspectFill"
          style={isAttached ? styles.smallPicture : styles.picture}
        />
        {owner?.userImg && (
          <CachedImage
            accessibilityLabel={owner.userName}
            source={{ uri: owner.userImg }}
            style={styles.owner}
          />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.top}>
          <LineTitle item={item} badge={mark ?? getItemDiscountBadge(item).text} />
          {onEdit && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`修改${nameCn}`}
              style={styles.edit}
              onPress={onEdit}
            >
              <Text style={styles.editText}>修改</Text>
              <QVIcon type="arrow-right" size={24} color={colors.textSoft} />
            </Pressable>
          )}
        </View>
        {description !== '' && (
          <Pressable
            {...(isMeal && { role: 'button', 'aria-expanded': isUnfolded })}
            disabled={!isMeal}
            style={styles.details}
            onPress={() => setUnfolded(!isUnfolded)}
          >
            <Text numberOfLines={3} style={styles.note}>
              {description}
            </Text>
            {isMeal && (
              <QVIcon type={isUnfolded ? 'arrow-up' : 'arrow-down'} size={22} color={colors.textFaint} />
            )}
          </Pressable>
        )}
        {isUnfolded && isMeal && <MealDetails items={mealItems ?? []} />}
        {isRefilled && <RefillTag />}
        <View style={styles.foot}>
          <QVPrice
            isSpecial
            size={32}
            style={styles.price}
            price={dealPrice(realPrice * quantity)}
            originPrice={dealPrice(price * quantity)}
          />
          {children}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: ypx(10), paddingHorizontal: ypx(16), paddingVertical: ypx(10) },
  attached: { marginLeft: ypx(24), paddingVertical: ypx(6) },
  picture: {
    width: ypx(66),
    height: ypx(66),
    borderRadius: ypx(8),
    overflow: 'hidden',
    backgroundColor: '#F8F5F3',
  },
  smallPicture: {
    width: ypx(42),
    height: ypx(42),
    borderRadius: ypx(6),
    overflow: 'hidden',
    backgroundColor: '#F8F5F3',
  },
  owner: {
    position: 'absolute',
    left: ypx(-4),
    top: ypx(-4),
    width: ypx(20),
    height: ypx(20),
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: ypx(10),
    backgroundColor: colors.surface,
  },
  texts: { flex: 1 },
  top: { flexDirection: 'row', alignItems: 'flex-start' },
  edit: { flexDirection: 'row', alignItems: 'center', paddingLeft: ypx(10) },
  editText: { fontSize: ypx(12), lineHeight: ypx(20), color: colors.textSoft },
  details: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: ypx(2) },
  note: { flexShrink: 1, fontSize: ypx(11), lineHeight: ypx(16), color: colors.textFaint },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 'auto',
    paddingTop: ypx(4),
  },
  price: { flexShrink: 1, color: colors.kitRed },
})
