import { nav } from '@/common/base-core/nav'
import type { Link } from '@/platform/host/contract'

const productComponents = ['ProductsList', 'ProductsBar', 'ProductCard']

/** Whether a part of the home page shows products of the V-gold mall. */
export const isVMallComponent = (componentName: string): boolean => productComponents.includes(componentName)

export const vMallAction = (activityId: string) => ({
  url: `qvapplinkurl://t1/QV_MUBE_VMALL/@/qv/vmall/mall/productDetail?activityId=${activityId}`,
})

const isMiniProgram = (url = '') => !url.startsWith('qvapplinkurl://') && /userName|miniProgramType/.test(url)

/** The content system writes a mini-program's page without the scheme that opens it. */
export function navigateWithAction(action: Exclude<Link, string>) {
  if (isMiniProgram(action.url)) action.url = `qvapplinkurl://t5/${action.url}`
  return nav.navigateWithAction(action)
}
