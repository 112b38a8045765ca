import './Desk.css'
import { ActivityPanel } from './ActivityPanel'
import { Phone } from './Phone'
import { SettingsPanel } from './SettingsPanel'

/** The phone with the developer's tools beside it; a small window shows the phone alone. */
export function Desk() {
  return (
    <main className="desk">
      <SettingsPanel />
      <Phone />
      <ActivityPanel />
    </main>
  )
}
