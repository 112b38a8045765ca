import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react'
import { layoutService } from '@/common/base-core/layoutService'
import { ModalTip, type ModalTipHandle } from '@/qv/common-components/common/modal-layer/ModalTip'
import { convertCakeBaseSizeOrder, formatRoundList } from '@/qv/product-detail/model/optionTree'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { DoublePizzaParams } from '@/qv/product-detail/state/openParams'
import { DoublePizzaRoundList } from './parts/DoublePizzaRoundList'
import { PizzaFooter } from './parts/PizzaFooter'
import { PizzaStage } from './parts/PizzaStage'
import { dealSelectMapData, formatData, type Half, removalOf, type Tap } from './pizza'
import { calculatePrice, isDiscounted } from './price'
import { PizzaPuzzle } from './puzzle/PizzaPuzzle'
import { checkCanConfirm, isExhausted, unfinishedOf } from './sections'
import { track } from './tracking'

interface PizzaComposerProps {
  params: DoublePizzaParams
  detailInfo: ProductDetail
  /** There is no crust or size to choose. */
  isSingleProduct?: boolean
  header: ReactNode
  /** Tells whether there is something to lose. */
  onChoice(has: boolean): void
  onDone(): void
}

/** The drawing, the choices and the price of a half-and-half pizza whose record is there. */
export function PizzaComposer({
  params,
  detailInfo,
  isSingleProduct,
  header,
  onChoice,
  onDone,
}: PizzaComposerProps) {
  const converted = useMemo(
    () => convertCakeBaseSizeOrder(detailInfo, params.cakeBaseSizeOrder),
    [detailInfo, params],
  )
  const product = useMemo(() => formatRoundList(converted), [converted])
  const [pizza, setPizza] = useState(() => formatData(product, params))
  const question = useRef<ModalTipHandle>(null)
  useEffect(track.loaded, [])

  const lines = pizza.selectProductItemArr
  const isDiscount = isDiscounted(product)
  const canConfirm = checkCanConfirm(pizza)

  function apply(tap: Tap) {
    const next = dealSelectMapData(product, pizza, tap)
    if (tap.section.sectionType === 'topping') track.topping(product, next)
    setPizza(next)
    onChoice(next.selectProductItemArr.length > 1)
  }

  function onItemSelect(tap: Tap) {
    if (tap.section.sectionType !== 'base' || lines.length <= 1) return apply(tap)
    question.current?.openAction({
      titleArr: ['是否变更饼底和尺寸', '变更后口味需要重新选择'],
      btnArr: [{ text: '取消' }, { text: '确认', handler: () => apply(tap) }],
    })
  }

  function onDeleteTasteData(half: Half) {
    track.closeHalf()
    const removal = removalOf(pizza, half)
    if (removal) apply(removal)
  }

  async function onConfirm() {
    track.add(product, pizza)
    if ((await params.onConfirm?.(lines, converted)) !== false) onDone()
  }

  function sayWhatIsMissing() {
    const section = unfinishedOf(pizza)
    if (!section || isExhausted(section))
      layoutService.toast(`${section?.name ?? product.nameCn}已售罄，请看看别的`)
    else layoutService.toast(`请选择${section.minItemCount}种${section.name}`)
  }

  return (
    <>
      <PizzaStage>
        {header}
        <PizzaPuzzle
          data={pizza.tasteData}
          title={pizza.baseSizeArr.join('/')}
          tips={pizza.toppingArr}
          onChange={onDeleteTasteData}
        />
      </PizzaStage>
      <DoublePizzaRoundList
        showRoundArr={pizza.showRoundArr.filter(({ isCondiment }) => isCondiment || !isSingleProduct)}
        selectMap={pizza.selectMap}
        selectProduct={lines[0]}
        isDiscount={isDiscount}
        onItemSelect={onItemSelect}
      />
      <PizzaFooter
        {...calculatePrice(lines, isDiscount)}
        canConfirm={canConfirm}
        onConfirm={onConfirm}
        onRefused={sayWhatIsMissing}
      />
      <ModalTip ref={question} />
    </>
  )
}
