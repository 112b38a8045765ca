import type { ReactNode } from 'react'
import { leaveSheet } from './phone/sheets'

interface SheetFrameProps {
  title: string
  lines?: string[]
  picture?: string
  children: ReactNode
}

/** A panel from below; a tap beside it leaves it as the back key does. */
export function SheetFrame({ title, lines = [], picture, children }: SheetFrameProps) {
  return (
    <div className="sheet-mask">
      <button type="button" className="sheet-outside" aria-label="关闭" onClick={leaveSheet} />
      <div className="sheet" role="dialog" aria-modal="true" aria-label={title}>
        <h2>{title}</h2>
        {picture && <img className="sheet-picture" src={picture} alt="图片" />}
        {lines.map((line) => (
          <p key={line}>{line}</p>
        ))}
        {children}
      </div>
    </div>
  )
}
