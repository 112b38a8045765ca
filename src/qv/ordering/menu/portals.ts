import { PORTAL_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'

const breakfastPortals: string[] = [PORTAL_TYPE.BREAKFAST_CART, PORTAL_TYPE.COMMUNITY]

export const isBreakfastPortal = () => breakfastPortals.includes(DataControl.getPortalType())

export const allowsOnlyBooking = () => DataControl.getValue('breakfastCartParams')?.booking === '1'

export const isGroupBuying = () =>
  !DataControl.isDeliveryBrand() && DataControl.getValue('breakfastCartParams')?.sceneType === 'socalGroup'
