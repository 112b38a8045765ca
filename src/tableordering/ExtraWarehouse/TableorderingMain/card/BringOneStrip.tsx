import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ornament } from '@/platform/ornament'
import { recommendedIn } from '@/tableordering/ExtraWarehouse/TableorderingMain/list/heights'

const BringOneList = ornament(() => import('./BringOneList'))

/** What goes well with a dish that was just added, under its card. */
export function BringOneStrip({ linkId }: { linkId: string }) {
  const foods = useAppSelector(({ menu }) => recommendedIn(menu)[linkId])
  return foods?.length ? <BringOneList linkId={linkId} foods={foods} /> : null
}
