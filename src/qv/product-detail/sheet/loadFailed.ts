import { layoutService } from '@/common/base-core/layoutService'

/** A sheet's code or its product did not come. */
export function loadFailed(error: unknown): undefined {
  console.error('A product cannot be shown', error)
  layoutService.toast('餐品信息获取失败，请稍后重试')
}
