const digits = '0123456789abcdef'

const random = (count: number, from = digits) =>
  Array.from({ length: count }, () => from[Math.floor(Math.random() * from.length)]).join('')

/** The id of one record: a random UUID without its first dash, 35 characters. */
export function createSid(): string {
  return `${random(12)}-4${random(3)}-${random(1, '89ab')}${random(3)}-${random(12)}`
}
