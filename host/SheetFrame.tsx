import type { ReactNode } from 'react'
import { leaveSheet } from './phone/sheets'

interface SheetFrameProps {
  title: string
  lines?: string[]
  children: ReactNode
}

/** A panel from below; a tap beside it leaves it as the back key does. */
export function SheetFrame({ title, lines = [], children }: SheetFrameProps) {
  return (
    <div className="sheet-mask">
      <button type="button" className="sheet-outside" aria-label="关闭" onClick={leaveSheet} />
      <div className="sheet" role="dialog" aria-modal="true" aria-label={title}>
        <h2>{title}</h2>
        {lines.map((line) => (
          <p key={line}>{line}</p>
        ))}
        {children}
      </div>
    </div>
  )
}
