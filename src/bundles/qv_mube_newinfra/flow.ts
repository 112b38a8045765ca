// What every page of this bundle stands on but its shell does not need. It is fetched beside the first page.
import '@/qv/ordering/state/reduxPages'
import { handInOrderDetailSlots } from './orderDetailSlots'

handInOrderDetailSlots()
