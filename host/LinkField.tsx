/*
 * Hands typed text to the navigator when the form is submitted, by the button or by Enter.
 */
import { type FormEvent, useState } from 'react'
import { openLink } from './phone/navigator'

/** Opens a link that somebody types or pastes. */
export function LinkField() {
  const [text, setText] = useState('')
  const open = (event: FormEvent) => {
    // Without this the browser would submit the form itself and reload the whole desk.
    event.preventDefault()
    // Blank text opens nothing; trim serves this test alone.
    if (text.trim()) openLink(text)
  }
  return (
    <form className="link-field" onSubmit={open}>
      <input
        aria-label="链接"
        placeholder="qvapplinkurl://t1/…"
        value={text}
        autoCapitalize="off"
        autoCorrect="off"
        spellCheck={false}
        onChange={(event) => setText(event.target.value)}
      />
      <button type="submit">打开</button>
    </form>
  )
}
