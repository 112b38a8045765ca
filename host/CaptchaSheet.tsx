/*
 * Asks for a slider to be moved until the piece covers the gap, and answers 'passed' or 'givenUp'.
 * A miss returns the piece to the start and moves the gap, so the next try is a new one.
 */
import { useState } from 'react'
import { SheetFrame } from './SheetFrame'

const tolerance = 3
/**
 * Lies between 35 and 90, as the random part is rounded to 0 to 55; a draw of 0.5 gives 35 + 28 =
 * 63.
 */
const newGap = () => 35 + Math.round(Math.random() * 55)

/** A picture with a gap into which its missing piece must be slid. Places are parts of a hundred. */
export function CaptchaSheet({ answer }: { answer: (outcome: 'passed' | 'givenUp') => void }) {
  const [gap, setGap] = useState(newGap)
  const [place, setPlace] = useState(0)
  const [hasFailed, setFailed] = useState(false)

  const drop = () => {
    // A press that leaves the slider at its start is not counted as a failure.
    if (place === 0) return
    // The limit is included: with the gap at 63, places from 60 to 66 pass.
    if (Math.abs(place - gap) <= tolerance) return answer('passed')
    setFailed(true)
    setPlace(0)
    setGap(newGap())
  }
  return (
    <SheetFrame title="安全验证">
      <div className="puzzle" aria-hidden="true">
        <i className="gap" style={{ '--place': gap }} />
        <i className="piece" style={{ '--place': place, '--from': gap }} />
      </div>
      <input
        type="range"
        className="slider"
        aria-label="向右滑动完成拼图"
        data-gap={gap}
        min={0}
        max={100}
        value={place}
        onChange={({ target }) => setPlace(Number(target.value))}
        onPointerUp={drop}
        onKeyUp={({ key }) => key === 'Enter' && drop()}
      />
      <p role="status">{hasFailed ? '没有对准，请再试一次' : '按住滑块，拖动完成拼图'}</p>
      <button type="button" className="plain" onClick={() => answer('givenUp')}>
        放弃验证
      </button>
    </SheetFrame>
  )
}
