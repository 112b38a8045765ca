/** An ad as the content service gives it. What a kind of ad needs beside this is in its own type. */
export interface AdRecord {
  id?: string
  positionId?: string
  abVersion?: string
  /** Which box draws it. */
  componentType?: string
  /** The address of its picture. */
  path?: string
  action?: {
    url?: string
    body?: { function?: string; params?: unknown }
  }
  /** For the reports: by which experiment it was chosen. */
  expInfo?: Record<string, unknown>
  bucket_id?: string
  unique_id?: string
  status?: string | number
}

/** What the page on which an ad shows offers it, by name. */
export type AdFunctions = Record<string, ((params: unknown) => unknown) | undefined>
