/*
 * Loads the table's menu, lists the dishes that offer a choice, and opens the chosen one in
 * SinglePage. The opened sheet is kept in state as an element, and the line it hands back is
 * printed as JSON below the list.
 */
import { foodInClass, menuData } from '@table/menu/menuData'
import { SinglePage } from '@tableKit/singlePage/SinglePage'
import { initSpec } from '@tableKit/singlePage/singleState'
import { leastOf, NOT_ON_SALE } from '@tableKit/singlePage/useSinglePage'
import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { Toast } from '@/common/base-components/Toast'
import { layoutService } from '@/common/base-core/layoutService'
import { loadTableMenu } from '../data/tableMenu'
import { Examples } from '../parts/Examples'

/** The table's dishes with something to choose, in the sheet in which it is chosen. */
export default function SpecSheet() {
  const [isLoaded, setLoaded] = useState(false)
  const [sheet, setSheet] = useState<ReactNode>()
  const [taken, setTaken] = useState('')
  useEffect(() => {
    loadTableMenu().then(() => setLoaded(true))
  }, [])

  const open = (classId: string, linkId: string) => () => {
    // The press point is filled with zeros, since these buttons pass no position on.
    const start = initSpec({ ...foodInClass(classId, linkId)!, fingerPoint: { pageX: 0, pageY: 0 } }, leastOf)
    // Without a starting state there is nothing to show, so the press ends in a toast and any
    // sheet already open stays.
    if (!start) return layoutService.toast(NOT_ON_SALE)
    setSheet(
      <SinglePage
        start={start}
        take={(line) => setTaken(JSON.stringify(line, null, 1))}
        onClose={() => setSheet(undefined)}
      />,
    )
  }
  // menuData is a plain module object whose filling causes no render; isLoaded supplies that
  // render and keeps the list empty until then.
  const rows = isLoaded ? menuData.simpleClasses.flatMap(({ keys }) => keys) : []
  const examples = rows.flatMap(({ classId = '', linkId }) => {
    const food = foodInClass(classId, linkId)
    const { menuFlag } = food?.tdKeyExtAttributeValues ?? {}
    // A dish counts when its flag is P1 or it has dosing groups. flatMap drops the empty array and
    // keeps one name and handler pair otherwise. Pairs with the same name collapse into the last
    // one when they become an object.
    return menuFlag === 'P1' || food?.tdProductDosingGroupInfos ? [[food!.cnName, open(classId, linkId)]] : []
  })
  return (
    <ScrollView>
      <Examples examples={Object.fromEntries(examples)} />
      <Text>{taken}</Text>
      {sheet}
      <Toast />
      <Confirm />
    </ScrollView>
  )
}
