import { useRef } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { packingWishes } from '@/qv/ordering/ordering/packing'
import { PackingChooser } from './PackingChooser'
import { Row } from './Row'

export function TablewareItem() {
  const layer = useRef<SlideUpLayerHandle>(null)
  const state = useAppSelector(({ cart_data }) => cart_data)
  const wishes = packingWishes(state)
  const { tableware, thermalBag } = state.saveCartData
  const hasChosen = wishes.tableware || wishes.thermalBag || state.keepTablewareValue === 0
  const chosen = [wishes.tableware ? '需要餐具' : '无需餐具', wishes.thermalBag && '需要保温袋'].filter(
    Boolean,
  )
  return (
    <>
      <Row
        isFirst
        label={thermalBag?.title ? '餐具/保温袋' : '餐具'}
        value={hasChosen ? chosen.join('，') : '默认不提供，如需请选择'}
        isHint={!hasChosen}
        onPress={() => layer.current?.openAction()}
      />
      <SlideUpLayer ref={layer}>
        <PackingChooser
          offers={{ tableware: { title: '餐具', ...tableware }, thermalBag }}
          current={wishes}
          onClose={() => layer.current?.closeAction()}
        />
      </SlideUpLayer>
    </>
  )
}
