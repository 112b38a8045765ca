/*
 * Offers three ways to one answer: a saved picture, a listed code and typed text all end in the
 * same callback. Only the typed text is kept here, until the form is submitted.
 */
import { type FormEvent, useState } from 'react'
import { codeGroups } from './entries'
import { SavedPictures } from './SavedPictures'
import { SheetFrame } from './SheetFrame'

/** Stands for the camera: the developer holds a code before it, typed or picked. */
export function ScanSheet({ answer }: { answer: (text: string | null) => void }) {
  const [text, setText] = useState('')
  const scan = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault()
    // An empty text is no answer. The button is disabled for it too, so both tests have to agree.
    if (text) answer(text)
  }
  return (
    <SheetFrame title="扫一扫">
      <div className="camera" aria-hidden="true">
        <i />
      </div>
      <div className="pick-groups">
        <SavedPictures onRead={answer} />
        {codeGroups.map((group) => (
          <section key={group.title} aria-label={group.title}>
            <h3>{group.title}</h3>
            <div className="picks">
              {group.entries.map(({ title, link }) => (
                <button type="button" key={link} onClick={() => answer(link)}>
                  {title}
                </button>
              ))}
            </div>
          </section>
        ))}
      </div>
      <form className="field" onSubmit={scan}>
        <input
          aria-label="码的内容"
          placeholder="码的内容"
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
        <button type="submit" disabled={!text}>
          扫描
        </button>
      </form>
    </SheetFrame>
  )
}
