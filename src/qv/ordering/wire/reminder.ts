import type { ReminderRequest } from '@/qv/ordering-shared/arrival-reminder/reminders'
import type { Call } from './calls'

export interface ReminderReply {
  isSuccess?: boolean | string
}

declare module '@/qv/ordering/wire/calls' {
  interface OrderingCalls {
    /** Sets or takes back the wish to be told when a sold-out product is there again. */
    '/api/v2/reserve/arrivalReminder': Call<ReminderRequest, ReminderReply>
  }
}
