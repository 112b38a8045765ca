/*
 * Shows beside the phone what happens inside it: the stack of pages, the running bundles, the icon
 * and reminders, and the log. The sections subscribe to shared cells with useCell and are drawn
 * again when those change. Data flows one way, from the cells to the panel, except that the log
 * can be emptied from here.
 */
import { useState } from 'react'
import { useCell } from './phone/cell'
import { containers } from './phone/containers'
import { appIcon, reminders } from './phone/deviceServices'
import { type LogKind, log } from './phone/log'
import { bundleNames, routes } from './phone/navigator'

const kinds: [kind: LogKind | 'all', title: string][] = [
  ['all', '全部'],
  ['analytics', '分析'],
  ['tracking', '埋点'],
  ['error', '错误'],
  ['experiment', '实验'],
]

// The log is drawn anew for every event, on the app's own thread; a locale's formatter would cost each tap frames.
const timeOf = (time: number) => new Date(time).toTimeString().slice(0, 8)

/**
 * The stack is kept with its newest page last; toReversed copies it, so the shared array stays as
 * it is while the top page is listed first. An entry outside bundleNames shows its address instead
 * of a page name.
 */
function Routes() {
  const entries = useCell(routes)
  const running = useCell(containers)
  return (
    <section>
      <h2>页面栈</h2>
      <ol className="routes">
        {entries.toReversed().map(({ key, appId, page, params }) => (
          <li key={key}>
            <b>{bundleNames[appId] ?? (appId === 'web' ? '网页' : '首页')}</b>
            <span>{appId in bundleNames ? page || '默认页' : params.address}</span>
          </li>
        ))}
      </ol>
      {running.length > 0 && <p>运行中：{running.map(({ bundleId }) => bundleNames[bundleId]).join('、')}</p>}
    </section>
  )
}

function Log() {
  const entries = useCell(log)
  const [chosen, setChosen] = useState<LogKind | 'all'>('all')
  // The filter makes a new array, so the slice and reverse below never touch the log itself. Row
  // keys count from the oldest entry: of 250 shown, the newest has key 250 and the last row 51. An
  // entry appended to these gets 251 and the others keep theirs, so an opened record stays open.
  const shown = entries.filter(({ kind }) => chosen === 'all' || kind === chosen)
  return (
    <section className="log">
      <h2>
        记录
        <button type="button" onClick={() => log.set([])}>
          清空
        </button>
      </h2>
      <fieldset className="choice" aria-label="记录种类">
        {kinds.map(([kind, title]) => (
          <button type="button" key={kind} aria-pressed={kind === chosen} onClick={() => setChosen(kind)}>
            {title}
          </button>
        ))}
      </fieldset>
      {shown.length === 0 && <p>还没有记录</p>}
      <ul>
        {shown
          .slice(-200)
          .reverse()
          .map(({ time, name, record }, index) => (
            <li key={shown.length - index}>
              <details>
                <summary>
                  <time>{timeOf(time)}</time>
                  {name}
                </summary>
                <pre>{JSON.stringify(record, null, 2)}</pre>
              </details>
            </li>
          ))}
      </ul>
    </section>
  )
}

function Calendar() {
  const entries = useCell(reminders)
  const icon = useCell(appIcon)
  return (
    <section>
      <h2>手机里</h2>
      <p>应用图标：{icon === 1 ? '会员' : '标准'}</p>
      <p>日历提醒：{entries.length === 0 && '没有'}</p>
      {entries.map(({ title, start }) => (
        <p key={`${title}${start}`}>
          {new Date(start).toLocaleString('zh-CN', { hour12: false })} {title}
        </p>
      ))}
    </section>
  )
}

/** What goes on in the phone. */
export function ActivityPanel() {
  return (
    <aside className="panel" aria-label="手机动态">
      <Routes />
      <Calendar />
      <Log />
    </aside>
  )
}
