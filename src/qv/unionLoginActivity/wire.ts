import type { JumpLink } from '@/common/marketing/jumpLinks'

/** What the campaign's file says. */
export interface UnionLoginActivity {
  pictures: string[]
  /** The button's picture, and what it says. */
  btnImg: string
  btnText: string
  activityRules?: string
  /** Where the customer goes once signed in. */
  linkConfig: JumpLink
  /** Older apps cannot follow the link. */
  minAppVersion?: string
}

/** Which files the folder has, by module. */
export type ModuleIndex = Record<
  string,
  { version: string | number; scopeGb?: Record<string, unknown> } | undefined
>
