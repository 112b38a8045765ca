/** The account was held back: trying again does not help. */
export const riskCodes = ['4197023']

export { drawTypeMap } from '@/common/marketing/lottery/wire'
