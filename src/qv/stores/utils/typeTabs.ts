/*
 * Turns store families into sorted tabs and tells whether a store's type belongs to one. Types are
 * comma-separated text, and empty pieces are dropped.
 */
import type { StoreFamily } from '@/qv/ordering/wire/content'

export interface TypeTab extends StoreFamily {
  txt: string
  icon?: string
}

export const typesOf = ({ storeTypes = '' }: { storeTypes?: string }) => storeTypes.split(',').filter(Boolean)

/**
 * Whole entries are compared, so type 1 does not match "11,12".
 */
export const isOfTab = (tab: { storeTypes?: string }, { stype }: { stype?: number | string }) =>
  typesOf(tab).includes(String(stype))

/** In the editors' order; those without a place come last. */
export function asTabs(families: StoreFamily[]): TypeTab[] {
  // A `sort` of 0 is a real place and comes first.
  const place = ({ sort }: StoreFamily) => sort ?? Number.MAX_SAFE_INTEGER
  return families
    .map((family) => ({ ...family, txt: family.text ?? '', icon: family.tabIcon }))
    .sort((one, other) => place(one) - place(other))
}
