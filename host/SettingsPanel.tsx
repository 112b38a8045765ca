/*
 * Holds the controls of the simulated phone. Values come from shared cells and go back through
 * changeSettings or a cell's own setter, so a change made elsewhere shows here too. System, width
 * and app version also restart everything, while the other settings are only written. The version
 * field keeps its text to itself until it loses the focus.
 */
import type { ReactNode } from 'react'
import type { HostModuleName } from '@/platform/host/contract'
import { LinkField } from './LinkField'
import { PermissionSwitches } from './PermissionSheet'
import { useCell } from './phone/cell'
import { brightness } from './phone/deviceServices'
import { goHome, pressBack, restartAll, takeScreenshot } from './phone/navigator'
import { places } from './phone/places'
import { servicesFor } from './phone/services'
import { changeSettings, type Settings, settings, widths } from './phone/settings'
import { eraseAll } from './phone/storage'
import { Switch } from './Switch'

/**
 * Taken once, when the module loads, from the keys of what servicesFor returns, so a service added
 * there gets its switch here without a second list. The cast is needed because Object.keys gives
 * plain strings.
 */
const moduleNames = Object.keys(servicesFor({ id: '', bundleId: '' })) as HostModuleName[]

/**
 * One type parameter ties options, value and onChange together, so an option that the setting
 * cannot hold does not compile. Options also serve as React keys and must differ from each other.
 */
function Choice<Value extends string | number>(props: {
  label: string
  options: [value: Value, title: string][]
  value: Value
  onChange: (value: Value) => void
}) {
  const { label, options, value, onChange } = props
  return (
    <fieldset className="choice">
      <legend>{label}</legend>
      {options.map(([option, title]) => (
        <button type="button" key={option} aria-pressed={option === value} onClick={() => onChange(option)}>
          {title}
        </button>
      ))}
    </fieldset>
  )
}

/**
 * The names of the boolean settings. The mapped type turns each boolean into its own name and the
 * rest into never, and the index at the end joins what is left: chatApp stays, while place, a
 * string, drops out.
 */
type Flag = { [Name in keyof Settings]: Settings[Name] extends boolean ? Name : never }[keyof Settings]

function SettingSwitch({ name, children }: { name: Flag; children: ReactNode }) {
  const current = useCell(settings)
  return (
    <Switch isOn={current[name]} onChange={(isOn) => changeSettings({ [name]: isOn })}>
      {children}
    </Switch>
  )
}

function MissingModules() {
  const { missing } = useCell(settings)
  // The setting lists what is switched off, so switching on removes a name and switching off
  // appends it: with A missing, switching B off gives A and B. Both ways build a new array and
  // leave the one in the cell as it was.
  const toggle = (name: HostModuleName, isThere: boolean) =>
    changeSettings({ missing: isThere ? missing.filter((each) => each !== name) : [...missing, name] })
  return (
    <details>
      <summary>手机模块{missing.length > 0 && `（缺 ${missing.length} 个）`}</summary>
      <p>关掉的模块，之后打开的程序包就没有。</p>
      {moduleNames.map((name) => (
        <Switch key={name} isOn={!missing.includes(name)} onChange={(isThere) => toggle(name, isThere)}>
          {name}
        </Switch>
      ))}
    </details>
  )
}

/** What kind of phone it is, where it is and what it may do. */
export function SettingsPanel() {
  const { os, width, place, appVersion } = useCell(settings)
  const light = useCell(brightness)
  // For settings that need a restart. They are written before restartAll is called, so keep this
  // order.
  const change = (next: Partial<Settings>) => {
    changeSettings(next)
    restartAll()
  }
  return (
    <aside className="panel" aria-label="手机设置">
      <section>
        <h2>手机</h2>
        <Choice
          label="系统"
          options={[
            ['ios', 'iOS'],
            ['android', 'Android'],
          ]}
          value={os}
          onChange={(next: Settings['os']) => change({ os: next })}
        />
        <Choice
          label="宽度"
          options={widths.map((each) => [each, String(each)])}
          value={width}
          onChange={(next) => change({ width: next })}
        />
        <label className="select">
          App 版本
          <input
            defaultValue={appVersion}
            pattern="\d+(\.\d+)*"
            onBlur={({ target }) => {
              const next = target.value.trim()
              // Checked when the field is left, since a restart at each key would be too much.
              // Unchanged, empty or ill-formed text is ignored: 6.1.0 passes, 6. does not.
              // Emptiness has its own test because a pattern does not reject an empty field.
              if (next !== appVersion && next && target.validity.valid) change({ appVersion: next })
            }}
          />
        </label>
        <div className="row">
          <button type="button" className="plain" onClick={pressBack}>
            返回
          </button>
          <button type="button" className="plain" onClick={goHome}>
            首页
          </button>
          <button type="button" className="plain" onClick={takeScreenshot}>
            截屏
          </button>
        </div>
      </section>
      <section>
        <h2>打开链接</h2>
        <LinkField />
      </section>
      <section>
        <h2>环境</h2>
        <label className="select">
          位置
          <select value={place} onChange={({ target }) => changeSettings({ place: target.value })}>
            <option value="">不允许定位</option>
            {places.map(({ name, city }) => (
              <option key={name} value={name}>
                {city.name} {name}
              </option>
            ))}
          </select>
        </label>
        <label className="select">
          亮度
          <input
            type="range"
            min={0}
            max={1}
            step={0.05}
            value={light}
            onChange={({ target }) => brightness.set(Number(target.value))}
          />
        </label>
        <SettingSwitch name="chatApp">已安装微信</SettingSwitch>
        <SettingSwitch name="keyboard">显示软键盘</SettingSwitch>
        <SettingSwitch name="unitedUser">多品牌统一登录</SettingSwitch>
      </section>
      <section>
        <h2>权限</h2>
        <PermissionSwitches />
      </section>
      <section>
        <MissingModules />
      </section>
      <button type="button" className="plain" onClick={eraseAll}>
        清空手机数据
      </button>
    </aside>
  )
}
