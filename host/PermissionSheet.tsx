/*
 * Shows a switch for each permission of the app and passes changes to decide. The sheet wraps the
 * same switches and reports merely that it was closed, since a change takes effect at the switch.
 */
import { useCell } from './phone/cell'
import { decide, decisions, permissionStates, permissionTitles } from './phone/permissions'
import { settings } from './phone/settings'
import { SheetFrame } from './SheetFrame'
import { Switch } from './Switch'

/** The switches of the system's settings for this app. */
export function PermissionSwitches() {
  // Both calls subscribe without using the value: permissionStates is read afresh below whenever
  // decisions or settings change.
  useCell(decisions)
  useCell(settings)
  const states = permissionStates()
  return permissionTitles.map(({ code, title }) => (
    <Switch
      key={code}
      isOn={states.some((state) => state.code === code && state.status === 1)}
      onChange={(granted) => decide(code, granted)}
    >
      {title}
    </Switch>
  ))
}

export function PermissionSheet({ answer }: { answer: (outcome: 'closed') => void }) {
  return (
    <SheetFrame title="系统设置" lines={['允许 Torvanel 使用']}>
      <PermissionSwitches />
      <button type="button" className="main" onClick={() => answer('closed')}>
        完成
      </button>
    </SheetFrame>
  )
}
