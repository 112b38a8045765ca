/** By these the marketing services say that a login is over. */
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
