import { useEffect, useLayoutEffect, useState } from 'react'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { PopupControls } from '@/qv/ordering-shared/popups/Popup'
import { isStillOpen } from '@/qv/ordering-shared/popups/popLayers'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { applyTimeSwitch } from '@/qv/stores/core/bookingTimes'
import { isListed } from '@/qv/stores/core/checkIsFullBooking'
import { daypartMarqueeText } from '@/qv/stores/core/daypartMarqueeText'
import { quietly } from '@/qv/stores/core/PlacesClient'
import type { StoreTimeParams } from '@/qv/stores/core/StoreTimePopLayer'
import { storesApi } from '@/qv/stores/core/storesApi'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import { kxEvent } from '@/qv/stores/core/tracking'
import { validateBookingTime } from '@/qv/stores/core/validateBookingTime'
import type { TimesByDay } from '@/qv/stores/core/wire'
import { SLOT_IS_FULL } from '@/qv/stores/picker/selection'
import { bookingDaytimesConverter } from '@/qv/stores/time-picker/bookingDaytimesConverter'
import { validateSelectValue } from '@/qv/stores/time-picker/dayTime'
import { TimeSheet } from '@/qv/stores/time-picker/TimeSheet'

function offerOf({ currentStore, showBookingNow }: StoreTimeParams) {
  const { bookingOffList, bookingExt } = currentStore
  const { combinedDatetimes } = applyTimeSwitch(bookingDaytimesConverter(currentStore).bookingDaytimes(), {
    disableBooking: storesUtils.isDisableBooking(currentStore),
    showBookingNow,
  })
  const notice = bookingOffList?.length
    ? daypartMarqueeText({ bookingOffList, timeCur: bookingExt?.timeCur }).marqueeText
    : ''
  return { dateTimes: combinedDatetimes, notice }
}

/** Lets the customer say when the food is fetched. */
export default function StoreTimePicker(props: StoreTimeParams & PopupControls<{ bookingTime: number }>) {
  const { currentStore, bookingTime, showBookingNow } = props
  const { storecode } = currentStore
  const [{ dateTimes, notice }] = useState(() => offerOf(props))
  const [full, setFull] = useState<TimesByDay>()
  const [wanted, setWanted] = useState<string>()

  // Not while drawing: a time in force that has gone by is told in a toast.
  useLayoutEffect(
    () => setWanted(validateBookingTime(bookingTime, showBookingNow, dateTimes).selectedDayTime),
    [bookingTime, showBookingNow, dateTimes],
  )
  // Only to grey them out: the confirmation asks again, and tells of a failure.
  useEffect(() => {
    storesApi
      .getFullBookingTimes(storecode, quietly)
      .then(({ data }) => setFull(data?.fullBookingTime), console.warn)
  }, [storecode])

  const time = validateSelectValue(wanted)
  const confirm = useOneAtATime(async () => {
    if (time === undefined || Number.isNaN(time)) return
    if (time > 0) {
      const reply = await storesApi.getFullBookingTimes(storecode).catch(() => undefined)
      if (!reply) return
      setFull(reply.data?.fullBookingTime)
      if (isListed(reply.data?.fullBookingTime, time)) return toastInMiddle(SLOT_IS_FULL)
    }
    if (isStillOpen(props.name)) props.onConfirm({ bookingTime: time })
  })

  function onSelect(dayTime: string) {
    kxEvent('selectmealtimefloating_choosetime', { params: { difference: 'new' } })
    setWanted(dayTime)
  }

  if (wanted === undefined) return null
  return (
    <TimeSheet
      title="选择取餐时间"
      notice={notice}
      dateTimes={dateTimes}
      selectedDayTime={time && isListed(full, time) ? null : wanted}
      showBookingNow={showBookingNow}
      nowTitle="立即取餐"
      fullBookingTime={full}
      onSelect={onSelect}
      onConfirm={confirm}
      onClose={props.onClose}
    />
  )
}
