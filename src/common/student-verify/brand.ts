import { env } from '@/common/base-core/env'

const names: Record<string, string | undefined> = { qv: 'Torvanel', zdk: 'Zedoka' }

/** The brand as customers know it; one that has no name here is called by its code. */
export const brandName = (): string => names[env.configs.businessName] ?? env.configs.businessName
/** As the marketing services want it. */
export const brandCode = (): string => (env.configs.businessName ?? '').toUpperCase()
/** These two brands verify students in today's ways; all others have the older ones. */
export const isOwnBrand = (): boolean => ['qv', 'zdk'].includes(env.configs?.businessName)
