import { showToast } from '@table/utils/dialogs'
import { register } from '@/common/base-core/moduleRegistry'

/** For the pages of other features that run in this bundle. */
register('tableorderingExtraWarehouseSlotsToastService', {
  default: ({ message }: { message?: unknown }) => showToast(String(message)),
})
