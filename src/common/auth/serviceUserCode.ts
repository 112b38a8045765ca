const characters = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz'

const randomText = (length: number): string =>
  Array.from({ length }, () => characters[Math.floor(Math.random() * characters.length)]).join('')

/** How a link to the customer service names the customer: the member number, hidden among random characters. */
export const serviceUserCode = (muid: string): string => randomText(3) + muid + randomText(4)
