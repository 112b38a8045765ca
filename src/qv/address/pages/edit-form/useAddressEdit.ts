import { useEffect, useRef, useState } from 'react'
import { useBackAction } from '@/common/base-components/slideEvent'
import { choiceOnPage } from '@/common/base-core/choiceOnPage'
import { nav } from '@/common/base-core/nav'
import { isMobile } from '@/common/base-core/utilities/isMobile'
import { eventCenter } from '@/platform/events'
import { hideKeyboard } from '@/platform/keyboard'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { EventNames } from '@/qv/address/core/constants'
import type { Place } from '@/qv/address/core/placeOf'
import type { SaveOutcome } from '@/qv/address/core/wire'
import type { Contact } from '@/qv/address/services/addressUtils'
import { BULK_DELIVERY } from '@/qv/address/services/bulkDelivery'
import { askToLeave } from '@/qv/ordering-shared/askToLeave'
import { tdEvent } from '@/qv/stores/core/tracking'
import { STORE_PAGES } from '@/qv/stores/pages/names'
import {
  type AddressForm,
  changesOf,
  type EditParams,
  type ErrorMark,
  formOf,
  placeFields,
  validate,
} from './addressForm'
import { choosePlace, movePlace, suggestPlace } from './choosePlace'
import { saveAddress } from './saveAddress'

export type TypedField = 'supplementalAddress' | 'name' | 'phone'
export type AddressEdit = ReturnType<typeof useAddressEdit>

/** What happens on the edit page. */
export function useAddressEdit() {
  const params = usePage<EditParams>()?.options ?? {}
  const [opened] = useState(() => formOf(params))
  const [uinfo, setUinfo] = useState(opened)
  const [errorMark, setErrorMark] = useState<ErrorMark | ''>('')
  const [showNameBubble, setShowNameBubble] = useState(false)
  /** Null when there is none, or the customer has turned to something else. */
  const [suggestion, setSuggestion] = useState<Place | null>()
  const hasLeft = useRef(false)
  const { add } = uinfo
  const type = uinfo.id ? 'edit' : 'add'
  const isBulk = params.pageType === BULK_DELIVERY

  useEffect(() => {
    tdEvent('editaddress_page_load', { type })
    void suggestPlace(add).then((place) =>
      setSuggestion((before) => (before === null ? null : (place ?? null))),
    )
  }, [type, add])

  function change(fields: Partial<AddressForm>) {
    setUinfo((before) => ({ ...before, ...fields }))
    setErrorMark('')
  }
  function takePlace(place?: Place) {
    setSuggestion(null)
    // Another restaurant may be near the new place.
    if (place) change({ ...placeFields(place), restaurant: undefined })
  }

  function leave(outcome: SaveOutcome) {
    if (hasLeft.current) return
    hasLeft.current = true
    if (params.pageType !== 'addressManage') eventCenter.trigger(EventNames.onSaveAddressSuccess, outcome)
    return nav.navigateBack()
  }
  function back() {
    hideKeyboard()
    const goBack = () => leave({ editBack: true })
    if (JSON.stringify(uinfo) === JSON.stringify(opened)) goBack()
    else askToLeave('已填写的内容不会保存', goBack)
  }
  useBackAction(true, back)

  const findPlace = useOneAtATime(async (where: 'anywhere' | 'nearby') => {
    hideKeyboard()
    takePlace(await (where === 'nearby' ? movePlace(uinfo) : choosePlace(() => hasLeft.current)))
  })

  const chooseRestaurant = useOneAtATime(async () => {
    hideKeyboard()
    const { latitude, longitude, mainAddress: name } = uinfo
    if (!latitude) return void setErrorMark('validShowMainAddress')
    const event = EventNames.onBulkDeliveryChangePreferredRestaurant
    const restaurant = await choiceOnPage(
      STORE_PAGES.MAP,
      { latitude, longitude, name, pageType: BULK_DELIVERY },
      event,
    )
    if (restaurant) change({ restaurant })
  })

  const save = useOneAtATime(async () => {
    tdEvent('editaddress_confirm_click', { type })
    hideKeyboard()
    // The bubbles would lie over what the check has to say.
    setShowNameBubble(false)
    setSuggestion(null)
    if (hasLeft.current) return
    const { validKey } = validate(uinfo)
    setErrorMark(validKey)
    const saved = !validKey && (await saveAddress(uinfo, { isBulk, changed: changesOf(opened, uinfo) }))
    if (saved) await leave(saved)
  })

  return {
    ...{
      uinfo,
      errorMark,
      showNameBubble,
      isBulk,
      change,
      takePlace,
      findPlace,
      chooseRestaurant,
      save,
      back,
    },
    suggestion: suggestion?.mainAddress === uinfo.mainAddress ? null : suggestion,
    handleInput(value: string, field: TypedField) {
      change({ [field]: value })
      setShowNameBubble(field === 'name' && !value)
    },
    handleFocus(field: TypedField) {
      setSuggestion(null)
      setShowNameBubble(field === 'name' && !uinfo.name)
    },
    onSelectNameBubble({ title = '', subTitle = '' }: Contact) {
      const phone = subTitle.trim()
      change({ name: title, phone })
      setShowNameBubble(false)
      if (phone && !isMobile(phone)) setErrorMark('validShowPhone')
    },
  }
}
