import { layoutService } from '@/common/base-core/layoutService'
import { register } from '@/common/base-core/moduleRegistry'
import { showToast } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'

// For the pages of other features that run in this bundle: they look these up by their names.

register('tableorderingExtraWarehouseSlotsToastService', {
  default: ({ message }: { message?: unknown }) => showToast(String(message)),
})

/** Answers the function that ends the waiting. */
register('tableorderingExtraWarehouseSlotsShowBusy', { default: () => layoutService.showLoading() })
