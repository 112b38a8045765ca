import { colors } from '@/common/base-core/theme'
import { QVCountBox, type QVCountBoxProps } from '@/qv/common-components/common/count-box/QVCountBox'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { MenuProduct } from './menu-card/menuProduct'

type Limits = Pick<MenuProduct, 'minQty' | 'maxQty' | 'productItemType'>

interface ProductStepperProps extends QVCountBoxProps {
  product: Limits
  count: number
  /** The product goes into the cart without a page of choices. */
  isDirect: boolean
}

/** The first tap buys several pieces. A set meal with choices asks for its count on its own page. */
export const startsWithMinimum = ({ productItemType, minQty = 0 }: Limits, count: number) =>
  productItemType !== 'MEAL_UNFIXED' && minQty > 1 && count <= 0

/** The count box of a product, in the store's colour; before a minimum purchase, a button that names it. */
export function ProductStepper({ product, isDirect, ...box }: ProductStepperProps) {
  const color = ThemeColorManager.getPrimaryColor()
  const filled = { backgroundColor: color, borderColor: color }
  if (startsWithMinimum(product, box.count))
    return (
      <QVCountBox
        maxLimit={product.maxQty}
        {...box}
        type="spec"
        specText={`${product.minQty}份起购`}
        specStyle={box.soldout ? { backgroundColor: '#CACACA' } : filled}
        iconProps={{ type: isDirect ? 'add' : 'arrow-right', size: 30, color: colors.surface }}
      />
    )
  return (
    <QVCountBox
      type={isDirect ? 'default' : 'arrow'}
      maxLimit={product.maxQty}
      plusStyle={filled}
      minusStyle={{ backgroundColor: colors.surface }}
      minusIconColor={color}
      {...box}
      // Typing fewer than can be bought is no wish to have none.
      onPressNum={({ currentCount: typed, preCount }) =>
        box.onPressNum?.({ currentCount: typed && Math.max(typed, product.minQty ?? 1), preCount })
      }
    />
  )
}
