import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { Toast } from '@/common/base-components/Toast'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import {
  foodInClass,
  menuData,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/menuData'
import { readMenu } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/readMenu'
import { menuActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'
import type { TableMenuReply } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/menuItem'
import { SinglePage } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/SinglePage'
import { initSpec } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/singleState'
import {
  leastOf,
  NOT_ON_SALE,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/useSinglePage'
import { Examples } from '../parts/Examples'

async function loadMenu() {
  const reply = await fetch('/hosts/table/qvdiPortal/menu/getMenu?storecode=SHA001', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ storeCode: 'SHA001' }),
  })
  const { data } = (await reply.json()) as { data: TableMenuReply }
  store.dispatch(menuActions.updateMenu(readMenu(data, 1)))
}

/** The table's dishes with something to choose, in the sheet in which it is chosen. */
export default function SpecSheet() {
  const [isLoaded, setLoaded] = useState(false)
  const [sheet, setSheet] = useState<ReactNode>()
  const [taken, setTaken] = useState('')
  useEffect(() => {
    loadMenu().then(() => setLoaded(true))
  }, [])

  const open = (classId: string, linkId: string) => () => {
    const start = initSpec({ ...foodInClass(classId, linkId)!, fingerPoint: { pageX: 0, pageY: 0 } }, leastOf)
    if (!start) return layoutService.toast(NOT_ON_SALE)
    setSheet(
      <SinglePage
        start={start}
        take={(line) => setTaken(JSON.stringify(line, null, 1))}
        onClose={() => setSheet(undefined)}
      />,
    )
  }
  const rows = isLoaded ? menuData.simpleClasses.flatMap(({ keys }) => keys) : []
  const examples = rows.flatMap(({ classId = '', linkId }) => {
    const food = foodInClass(classId, linkId)
    const { menuFlag } = food?.tdKeyExtAttributeValues ?? {}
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
