import { useRef } from 'react'
import { showToast } from '@/platform/feedback'
import type { FlyLayout, MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import type { CountBoxHandle } from '@/qv/common-components/common/count-box/QVCountBox'
import dishPicture from '@/qv/common-components/common/net-image/default_bp.svg'

/** The stepper of a product that stands elsewhere than on a card, and where its picture starts to the cart. */
export function useRowStepper(product: MenuProduct, count: number, defaultImg?: string) {
  const ref = useRef<CountBoxHandle>(null)

  async function flyLayout(): Promise<FlyLayout> {
    const layout = await ref.current?.getPlusLayout().catch(() => undefined)
    return { ...layout, image: product.imgUrlS || defaultImg || dishPicture }
  }

  function plusDisableClick() {
    if (!product.isSoldOut && count >= Number(product.maxQty))
      showToast({ title: '餐品已加购到最大份数', icon: 'none' })
  }

  return { flyLayout, stepper: { ref, product, count, soldout: product.isSoldOut, plusDisableClick } }
}
