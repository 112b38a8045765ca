import { hostModules } from '@/platform/host/bridge'

export const IconType = { typeDefault: 0, typeVip: 1 } as const

const host = () => hostModules.RNOrucQvAppIcon

const lacking = () => Promise.reject(new Error('This phone cannot change the app icon.'))

/** The icon under which the app lies on the phone. Who calls asks first whether the phone can change it. */
export const QvAppIconImpl = {
  getAppIconType: (): Promise<number> => host()?.getAppIconType() ?? lacking(),
  setAppIconType: (type: number): Promise<void> => host()?.setAppIconType(type) ?? lacking(),
  isEnabled: (): boolean => host() !== undefined,
}
