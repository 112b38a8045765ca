import type { HostUser, IdentityAnswer } from '@/platform/host/contract'
import { cell } from './cell'

/** What each kind of sheet can end with. */
export interface SheetOutcomes {
  /** After the last two the app hears nothing. */
  pay: 'paid' | 'refused' | 'givenUp' | 'noAnswer' | 'paidUnheard'
  /** "opened" is sent too, and then opened as its receiver would. */
  share: 'sent' | 'opened' | 'failed' | 'givenUp'
  album: 'saved' | 'refused'
  /** Another app would take over: a map, the dialler, a mini-program. */
  app: 'done' | 'refused'
  /** One of the brand's own mini-programs, which this phone has. */
  miniProgram: 'entered' | 'refused'
  /** The platform of a mini-program asks its customer for a proof. */
  identity: IdentityAnswer['outcome']
  permission: 'granted' | 'refused'
  captcha: 'passed' | 'givenUp'
  /** The scanned text; null when nothing was scanned. */
  scan: string | null
  login: HostUser | 'skipped' | null
  account: 'signOut' | 'stay'
  /** A link that leads nowhere. */
  link: 'back' | 'home'
  /** The phone's settings page of a permission. */
  permissionSettings: 'closed'
}

export type SheetKind = keyof SheetOutcomes

interface SheetContent {
  title: string
  /** What the sheet is about, line by line. */
  lines?: string[]
  /** The address or the data of the picture that it is about. */
  picture?: string
  /** What is shared can be opened. */
  canOpen?: boolean
}

export interface LoginContent extends SheetContent {
  half: boolean
  withSkip: boolean
}

export interface Sheet<Kind extends SheetKind = SheetKind> {
  id: number
  kind: Kind
  content: SheetContent
  answer(outcome: SheetOutcomes[Kind]): void
}

/** How a sheet ends that the customer leaves with the back key. */
const leftWith: SheetOutcomes = {
  pay: 'givenUp',
  share: 'givenUp',
  album: 'refused',
  app: 'done',
  miniProgram: 'refused',
  identity: 'closed',
  permission: 'refused',
  captcha: 'givenUp',
  scan: null,
  login: null,
  account: 'stay',
  link: 'back',
  permissionSettings: 'closed',
}

/** The open sheets; only the last one can be used. */
export const sheets = cell<readonly Sheet<any>[]>([])

const prepared: { kind: SheetKind; outcome: unknown }[] = []
let lastId = 0

/** Opens a sheet, in which the developer chooses how things go on. */
export function ask<Kind extends SheetKind>(
  kind: Kind,
  content: Kind extends 'login' ? LoginContent : SheetContent,
): Promise<SheetOutcomes[Kind]> {
  const place = prepared.findIndex((answer) => answer.kind === kind)
  if (place >= 0) return Promise.resolve(prepared.splice(place, 1)[0].outcome as SheetOutcomes[Kind])
  return new Promise((resolve) => {
    const id = ++lastId
    const answer = (outcome: SheetOutcomes[Kind]) => {
      sheets.set(sheets.get().filter((sheet) => sheet.id !== id))
      resolve(outcome)
    }
    sheets.set([...sheets.get(), { id, kind, content, answer }])
  })
}

/** The next sheet of this kind ends so at once and is never seen. */
export function answerNext<Kind extends SheetKind>(kind: Kind, outcome: SheetOutcomes[Kind]) {
  prepared.push({ kind, outcome })
}

/** Answers whether there was a sheet to leave. */
export function leaveSheet(): boolean {
  const top = sheets.get().at(-1)
  top?.answer(leftWith[top.kind as SheetKind])
  return top !== undefined
}
