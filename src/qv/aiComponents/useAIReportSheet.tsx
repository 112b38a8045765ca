import { type ReactNode, useState } from 'react'
import { onDemand } from '@/platform/onDemand'
import type { AiReport } from '@/qv/orderDetails/model/view'

const AIReportSheet = onDemand(() => import('./AIInspectionReport/AIReportSheet'))

/** What opens the sheet at one of the reports, and the sheet, whose code is loaded only then. */
export function useAIReportSheet(reports: AiReport[]): [open: (index: number) => void, sheet: ReactNode] {
  const [initIndex, setInitIndex] = useState<number>()
  const sheet = initIndex !== undefined && (
    <AIReportSheet reports={reports} initIndex={initIndex} onClose={() => setInitIndex(undefined)} />
  )
  return [setInitIndex, sheet]
}
