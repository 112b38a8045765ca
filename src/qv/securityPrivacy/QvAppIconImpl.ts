import { hostModules } from '@/platform/host/bridge'

export enum IconType {
  typeDefault,
  typeVip,
}

const host = () => hostModules.RNOrucQvAppIcon

const lacking = () => Promise.reject(new Error('This phone cannot change the app icon.'))

/** A call knows by which name the phone has it: older phones have some of them only. */
const hostCall = <Call extends object>(customMethodName: string, call: Call) =>
  Object.assign(call, { customMethodName })

/** The icon under which the app lies on the phone. Who calls asks first whether the phone can do it. */
export const QvAppIconImpl = {
  getAppIconType: hostCall('getAppIconType', (): Promise<number> => host()?.getAppIconType?.() ?? lacking()),
  setAppIconType: hostCall(
    'setAppIconType',
    (type: number): Promise<void> => host()?.setAppIconType?.(type) ?? lacking(),
  ),
  isEnabled: (): boolean => host() !== undefined,
  isMethodSupport: ({ customMethodName }: { customMethodName?: string }): boolean =>
    customMethodName !== undefined && QvAppIconImpl.isMethodNameSupport(customMethodName),
  isMethodNameSupport: (name: string): boolean =>
    typeof (host() as Record<string, unknown> | undefined)?.[name] === 'function',
}
