/** How the draw service says that a login is over. */
export const tokenValidCodes = [
  '400001',
  '4000001',
  '521901',
  '521904',
  '521905',
  '523701901',
  '523701904',
  '523701905',
]

/** The account was held back: trying again does not help. */
export const riskCodes = ['4197023']

export { drawTypeMap } from '@/common/marketing/lottery/wire'
