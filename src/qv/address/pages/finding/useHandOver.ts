import { useRef } from 'react'
import { nav } from '@/common/base-core/nav'
import { eventCenter } from '@/platform/events'
import { hideKeyboard } from '@/platform/keyboard'
import type { EventNames } from '@/qv/address/core/constants'
import type { Place } from '@/qv/address/core/placeOf'

type ChoiceOfPlace = typeof EventNames.onAddressSelect | typeof EventNames.onSearchResultSelect

/** Hands the chosen place to whoever opened the page, and goes back; once, however often is tapped. */
export function useHandOver(event: ChoiceOfPlace) {
  const isDone = useRef(false)
  return (place: Place) => {
    if (isDone.current) return
    isDone.current = true
    hideKeyboard()
    eventCenter.trigger(event, place)
    void nav.navigateBack()
  }
}
