import { useLayoutEffect, useState } from 'react'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { NearestStore } from '@/qv/address/core/wire'
import { getPopLayer } from '@/qv/ordering-shared/popups/popLayers'
import { applyTimeSwitch, bookingDayTimes, getBookingTimeRangeLabel } from '@/qv/stores/core/bookingTimes'
import { daypartMarqueeText } from '@/qv/stores/core/daypartMarqueeText'
import { kxEvent } from '@/qv/stores/core/tracking'
import { validateBookingTime } from '@/qv/stores/core/validateBookingTime'
import { validateSelectValue } from '@/qv/stores/time-picker/dayTime'
import { TimeSheet } from '@/qv/stores/time-picker/TimeSheet'
import { type AddressTimeProps, chosenStore, settleTime } from './settleTime'

/** When a store can deliver. */
function offerOf(nearestStore: NearestStore) {
  const { bookingExt, bookingMerge, bookingInterval, bookingOffList } = {
    ...nearestStore.store,
    ...nearestStore,
  }
  const timeCur = bookingExt?.timeCur
  const deliveryRange = bookingMerge?.range
  const showBookingNow = Boolean(bookingExt?.boolImmediate)
  const { combinedDatetimes } = applyTimeSwitch(
    bookingDayTimes({ bookingArr: bookingMerge?.bookingArr, timeCur, bookingInterval, range: deliveryRange }),
    { disableBooking: bookingMerge?.disable, showBookingNow },
  )
  const notice = bookingOffList?.length ? daypartMarqueeText({ bookingOffList, timeCur }).marqueeText : ''
  return { combinedDatetimes, showBookingNow, deliveryRange, notice }
}

/** Lets the customer say when a delivery is to arrive. */
export default function AddressTimePicker(props: AddressTimeProps) {
  const { name, nearestStore, preferForTime, bookingTime, onConfirm, onClose } = props
  const [{ combinedDatetimes, showBookingNow, deliveryRange, notice }] = useState(() =>
    offerOf(chosenStore(nearestStore, preferForTime?.prefer) ?? nearestStore),
  )
  const [fullBookingTime, setFullBookingTime] = useState(props.fullBookingTime)
  const [selectedDayTime, setSelectedDayTime] = useState<string | null>()

  // Not while drawing: a time in force that has gone by is told in a toast.
  useLayoutEffect(() => {
    const { selectedDayTime: inForce } = validateBookingTime(bookingTime, showBookingNow, combinedDatetimes)
    setSelectedDayTime(props.fullBookingTime ? null : inForce)
  }, [bookingTime, showBookingNow, combinedDatetimes, props.fullBookingTime])

  function onSelectDayTime(dayTime: string) {
    kxEvent('selectmealtimefloating_choosetime', { params: { difference: 'new' } })
    setSelectedDayTime(dayTime)
  }

  const confirmByBtn = useOneAtATime(async () => {
    const time = validateSelectValue(selectedDayTime)
    if (time === undefined || Number.isNaN(time)) return
    const { choice, full, isHidden, isGivenUp } = await settleTime(time, props)
    const layer = getPopLayer(name)
    if (choice) onConfirm(choice)
    else if (isGivenUp) onClose()
    else if (isHidden) layer.reLaunch({ ...layer.openParams, bookingTime: time, fullBookingTime: full })
    else if (full) {
      setFullBookingTime(full)
      setSelectedDayTime(null)
    }
  })

  if (selectedDayTime === undefined) return null
  return (
    <TimeSheet
      title="选择送达时间"
      notice={notice}
      dateTimes={combinedDatetimes}
      selectedDayTime={selectedDayTime}
      showBookingNow={showBookingNow}
      nowTitle="尽快送达"
      fullBookingTime={fullBookingTime}
      timeLabelFormatter={(time, day) => getBookingTimeRangeLabel(day, time, deliveryRange)}
      onSelect={onSelectDayTime}
      onConfirm={confirmByBtn}
      onClose={onClose}
    />
  )
}
