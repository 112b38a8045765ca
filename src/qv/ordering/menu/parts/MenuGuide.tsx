import { usePageVisible } from '@/platform/navigation/PageContext'
import { NewbieGuide } from '@/qv/common-components/business/newbie-guide/NewbieGuide'
import { DataControl } from '@/qv/ordering/core/DataControl'

/** The guide lies above all pages, so it is there only while the menu is the one on top. */
export default function MenuGuide() {
  return usePageVisible() && <NewbieGuide brand={DataControl.isDeliveryBrand() ? 'delivery' : 'takeout'} />
}
