/*
 * Maps the name of each fault to the trouble asked of the backend; the names also title tests and
 * projects.
 */
import type { Trouble } from '../../backend/trouble'

export const faults: Record<string, Trouble> = {
  'a dropped connection': { dropped: true },
  'an answer that is lost': { lost: true },
  'status 502': { status: 502 },
  'a body that is no JSON': { unreadable: true },
  'an error code': { error: { code: '500001', message: '系统繁忙' } },
  'an expired login': { expired: true },
  'a slow reply': { delay: 1500 },
}
