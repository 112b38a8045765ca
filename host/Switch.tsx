/*
 * A labelled checkbox in the role of a switch. It keeps no state, so it moves only when the caller
 * passes a new isOn.
 */
import type { ReactNode } from 'react'

interface SwitchProps {
  isOn: boolean
  onChange: (isOn: boolean) => void
  children: ReactNode
}

export function Switch({ isOn, onChange, children }: SwitchProps) {
  return (
    <label className="switch">
      {children}
      <input
        type="checkbox"
        role="switch"
        checked={isOn}
        onChange={({ target }) => onChange(target.checked)}
      />
    </label>
  )
}
