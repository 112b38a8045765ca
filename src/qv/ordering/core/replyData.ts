import type { OrderingReply } from '@/qv/ordering/wire/calls'

/** What a successful reply carries. A refusal may carry data too, which must not pass for an answer. */
export const dataOf = <Data>({ code, data }: OrderingReply<Data>) =>
  code === 0 ? (data ?? undefined) : undefined
