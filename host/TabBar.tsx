/*
 * Shows the tabs and marks the chosen one. A tab that covers the bar is opened as a link, the
 * others through openTab with their index.
 */
import { Icon } from './icons'
import { useCell } from './phone/cell'
import { openLink, openTab, tabBar } from './phone/navigator'
import { tabs } from './tabs'

export function TabBar({ inert }: { inert: boolean }) {
  const chosen = useCell(tabBar)
  // Compared with undefined because index 0 is the first tab.
  if (chosen === undefined) return null
  return (
    <nav className="tab-bar" aria-label="标签栏" inert={inert}>
      {tabs.map(({ title, icon, link, coversTabs }, index) => (
        <button
          type="button"
          key={title}
          aria-current={index === chosen ? 'page' : undefined}
          onClick={() => (coversTabs ? openLink(link, { reuse: true }) : openTab(index, link))}
        >
          <Icon name={icon} />
          {title}
        </button>
      ))}
    </nav>
  )
}
