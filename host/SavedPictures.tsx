/*
 * Shows the saved pictures as buttons and hands the text read from a tapped one to the caller;
 * without pictures it renders nothing.
 */
import { useState } from 'react'
import { album } from './phone/album'
import { useCell } from './phone/cell'
import { readCode } from './readCode'

/** The scanner's way into the album: it reads the code on a picture that was saved. */
export function SavedPictures({ onRead }: { onRead: (text: string) => void }) {
  const pictures = useCell(album)
  const [hasFailed, setFailed] = useState(false)
  if (pictures.length === 0) return null
  const read = async (picture: string) => {
    // A rejected read becomes undefined, so it ends as an empty text does: the heading changes and
    // onRead is not called.
    const text = await readCode(picture).catch(() => undefined)
    if (text) onRead(text)
    else setFailed(true)
  }
  return (
    <section className="album" aria-label="相册">
      <h3>{hasFailed ? '这张图片上没有认出码' : '相册'}</h3>
      <div>
        {pictures.map((picture, index) => (
          <button
            type="button"
            key={pictures.length - index}
            aria-label={`识别第${index + 1}张图片`}
            onClick={() => read(picture)}
          >
            <img src={picture} alt="" />
          </button>
        ))}
      </div>
    </section>
  )
}
