/*
 * Draws the screen that lies under all pages and turns its entries into links for the navigator.
 * The entries come from lists, so a new one needs no change here, and nearly all buttons end in
 * openLink. The account button instead opens a sheet, and its label follows the user cell. The
 * place in the bar is worked out from the settings whenever they change.
 */
import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import './HomeScreen.css'
import { campaigns, shortcuts, suggestions, toolGroups, waysToOrder } from './entries'
import type { PicturedEntry } from './entry'
import { Icon } from './icons'
import { LinkField } from './LinkField'
import { useCell } from './phone/cell'
import { openLink } from './phone/navigator'
import { currentPlace, settings } from './phone/settings'
import { ask } from './phone/sheets'
import { signOut, user } from './phone/user'

/**
 * The answer of the login sheet is not used here: a sign-in reaches this button through the user
 * cell, which draws it again with the masked number.
 */
function Account() {
  const member = useCell(user)
  if (!member) {
    return (
      <button type="button" onClick={() => ask('login', { title: '登录', half: false, withSkip: false })}>
        登录
      </button>
    )
  }
  const name = maskedPhone(member.phone ?? '会员')
  const askToSignOut = async () => {
    // The sheet's answer is awaited, and any outcome but 'signOut' leaves the member signed in.
    if ((await ask('account', { title: name })) === 'signOut') await signOut()
  }
  return (
    <button type="button" aria-label={`账号 ${name}`} onClick={askToSignOut}>
      <Icon name="person" size={16} />
      {name}
    </button>
  )
}

/**
 * A tone travels as a query in the picture's address, so that one drawing can be asked for in
 * several tones; without a tone the plain address is used. The title labels the button, hence the
 * empty alt text.
 */
function PicturedButton({ title, hint, picture, tone, link }: PicturedEntry) {
  return (
    <button type="button" className="pictured" aria-label={title} onClick={() => openLink(link)}>
      <img src={`/pictures/${picture}.svg${tone ? `?tone=${tone}` : ''}`} alt="" draggable={false} />
      <b>{title}</b>
      <small>{hint}</small>
    </button>
  )
}

/** No part of the app: it stands apart below it. */
function DeveloperTools() {
  // Links serve as keys, so two entries of one group must not share a link.
  return (
    <div className="home-tools">
      <p>以下仅供开发调试</p>
      {toolGroups.map((group) => (
        <section key={group.title} aria-label={group.title}>
          <h2>{group.title}</h2>
          <ul>
            {group.entries.map(({ title, link }) => (
              <li key={link}>
                <button type="button" onClick={() => openLink(link)}>
                  {title}
                  <Icon name="forward" size={16} />
                </button>
              </li>
            ))}
          </ul>
        </section>
      ))}
      <section aria-label="打开链接">
        <h2>打开链接</h2>
        <LinkField />
      </section>
    </div>
  )
}

/** What lies below all pages: the app's parts as customers know them, and a way into every single page. */
export function HomeScreen() {
  // The value is dropped on purpose: the call subscribes the screen to the settings. currentPlace
  // is a plain function, and without the subscription a newly chosen place would not show until
  // something else caused a redraw.
  useCell(settings)
  // May be empty, in which case the bar says that the position is unknown.
  const place = currentPlace()
  return (
    <div className="home">
      <header>
        <div className="home-bar">
          <span>
            <Icon name="pin" size={16} />
            {place ? `${place.city.name} ${place.name}` : '位置未知'}
          </span>
          <Account />
        </div>
        <h1>今天想吃点什么？</h1>
      </header>
      <section className="home-main" aria-label="服务">
        <div className="home-ways">
          {waysToOrder.map((entry) => (
            <PicturedButton key={entry.link} {...entry} />
          ))}
        </div>
        {shortcuts.map(({ title, icon, link }) => (
          <button type="button" className="shortcut" key={link} onClick={() => openLink(link)}>
            <i>
              <Icon name={icon} />
            </i>
            {title}
          </button>
        ))}
      </section>
      {campaigns.length > 0 && (
        <section className="home-campaigns" aria-label="热门活动">
          <h2>热门活动</h2>
          <div>
            {campaigns.map((entry) => (
              <PicturedButton key={entry.link} {...entry} />
            ))}
          </div>
        </section>
      )}
      <section className="home-suggestions" aria-label="今日推荐">
        <h2>今日推荐</h2>
        {suggestions.map((entry) => (
          <PicturedButton key={entry.link} {...entry} />
        ))}
      </section>
      <DeveloperTools />
    </div>
  )
}
