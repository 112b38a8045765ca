import { usePageVisible } from '@/platform/navigation/PageContext'
import { ornament } from '@/platform/ornament'
import { isGuideDue } from '@/qv/common-components/business/newbie-guide/guideMark'
import { DataControl } from '@/qv/ordering/core/DataControl'

const NewbieGuide = ornament(() => import('@/qv/common-components/business/newbie-guide/NewbieGuide'))

/** By which the guides are told apart. */
export const wayOfOrdering = () => (DataControl.isDeliveryBrand() ? 'delivery' : 'takeout')

/** The guide lies above all pages, so it is there only while the menu is the one on top. */
export function MenuGuide() {
  const way = wayOfOrdering()
  return usePageVisible() && isGuideDue(way) && <NewbieGuide brand={way} />
}
