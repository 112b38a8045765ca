import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { hideKeyboard } from '@/platform/keyboard'
import { usePage } from '@/platform/navigation/PageContext'
import { useIsOnTop } from '@/platform/navigation/useIsOnTop'
import { useOneAtATime } from '@/platform/oneAtATime'
import { PhoneInput } from '@/qv/common-components/common/PhoneInput'
import { AfterSalesFrame, SubmitBar, useSubmit } from '@/qv/orderDetails/components/AfterSalesFrame'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { modifyOrder } from '@/qv/orderDetails/state/modifyOrder'
import { chooseDestination } from './chooseDestination'
import { InputRow, PlaceRow } from './FieldRow'
import {
  changesOf,
  destinationOf,
  errorsOf,
  fieldsOf,
  isServedBy,
  readModifyData,
  type Texts,
  textsOf,
} from './modifyForm'

const pauseAfterFailure = 2000

/** Puts right whom an order is for and where it goes, which can be done once. */
export default function ModifyOrderPage() {
  const { type, modifyData } = usePage<Record<'type' | 'modifyData', string>>()?.options ?? {}
  const isDelivery = type === ORDER_TYPE.DELIVERY
  const [data] = useState(() => readModifyData(modifyData))
  const [before] = useState(() => ({ texts: textsOf(data), destination: destinationOf(data) }))
  const [texts, setTexts] = useState(before.texts)
  const [destination, setDestination] = useState(before.destination)
  const [inHand, setInHand] = useState<keyof Texts>()
  const [isPausing, setPausing] = useState(false)
  const isOnTop = useIsOnTop()
  const travelsWithAnother = useAppSelector(({ order_detail }) =>
    Boolean(isDelivery && order_detail.orderItemsData?.relationOrderId),
  )
  // The address book takes addresses without one.
  const hasHouseNumber = isDelivery && Boolean(before.texts.houseNumber)
  const errors = errorsOf(texts, { hasHouseNumber })
  const fields = fieldsOf(texts, isDelivery ? destination : undefined)
  const changed = changesOf(fieldsOf(before.texts, isDelivery ? before.destination : undefined), fields)
  const isEdited = changed.length > 0
  const isValid = Object.keys(errors).length === 0

  const field = (name: keyof Texts) => ({
    value: texts[name],
    // What is still being typed is not wrong yet.
    error: name === inHand ? undefined : errors[name],
    onFocus: () => setInHand(name),
    onBlur: () => setInHand(undefined),
    onChangeText: (text: string) => setTexts({ ...texts, [name]: text }),
  })
  const movePlace = useOneAtATime(async () => {
    const chosen = await chooseDestination(destination, data.storeCode)
    if (chosen) setDestination(chosen)
  })
  const { submit, isSent } = useSubmit(async () => {
    hideKeyboard()
    if (!isValid) return false
    if (isDelivery && !isServedBy(destination, data))
      return void oru.showToast('修改地址超出下单门店配送范围，请重新修改')
    if (isEdited && !(await modifyOrder({ ...fields, changed }))) {
      setPausing(true)
      setTimeout(() => setPausing(false), pauseAfterFailure)
      return false
    }
    if (isOnTop()) await nav.navigateBack()
    return true
  })
  return (
    <AfterSalesFrame
      title="修改订单信息"
      hasWritten={isEdited && !isSent}
      footer={<SubmitBar text="保存" muted={!isValid} disabled={isPausing} onPress={submit} />}
    >
      <View style={styles.card}>
        {isDelivery && <PlaceRow address={destination.address} onPress={movePlace} />}
        {isDelivery && (
          <InputRow
            label="门牌号"
            required={hasHouseNumber}
            placeholder="例：8号楼808室"
            maxLength={50}
            {...field('houseNumber')}
          />
        )}
        <InputRow
          label="联系人"
          required
          placeholder="请填写联系人姓名"
          maxLength={20}
          {...field('linkman')}
        />
        <InputRow label="手机号" required placeholder="请填写手机号" as={PhoneInput} {...field('phone')} />
      </View>
      <View style={styles.card}>
        <InputRow label="订单备注" placeholder="口味、偏好等要求" maxLength={200} {...field('remark')} />
        <InputRow label="餐具" placeholder="例：需要2份餐具" maxLength={50} {...field('dinnerwareComment')} />
      </View>
      {travelsWithAnother && <Text style={styles.note}>备注和餐具仅修改本单，合并配送的订单保持不变</Text>}
      <Text
        style={styles.note}
      >{`每笔订单只能修改一次${isDelivery ? '，新地址需在下单门店的配送范围内' : ''}`}</Text>
    </AfterSalesFrame>
  )
}

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: ypx(16),
    borderRadius: ypx(12),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  note: { marginHorizontal: ypx(4), color: colors.textFaint, fontSize: ypx(12) },
})
