import { register } from '@/common/base-core/moduleRegistry'
import { showToast } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'

/** For the pages of other features that run in this bundle. */
register('tableorderingExtraWarehouseSlotsToastService', {
  default: ({ message }: { message?: unknown }) => showToast(String(message)),
})
