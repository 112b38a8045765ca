/** The signs of the member pages: a white line drawing on a soft disc. */

const signs: Record<string, [colour: string, drawing: string]> = {
  coupon: ['#e8574b', 'M14 22H50V29A4 4 0 0 0 50 37V44H14V37A4 4 0 0 0 14 29ZM36 23V43M21 30H29M21 36H29'],
  vGold: ['#e7a23c', 'M32 14a18 18 0 1 0 .1 0M24 25L32 41L40 25'],
  crown: ['#7d6cd6', 'M14 24L23 32L32 18L41 32L50 24L46 46H18Z'],
  orders: ['#4c8fd6', 'M19 14H45V50L39 46L32 50L25 46L19 50ZM26 24H38M26 32H38'],
  store: ['#3fa37c', 'M16 28V48H48V28M13 27L18 16H46L51 27ZM28 48V36H36V48'],
  calendar: ['#e8574b', 'M15 19H49V48H15ZM15 28H49M24 14V22M40 14V22M25 38L30 43L40 33'],
  battery: ['#3fa37c', 'M14 22H46V42H14ZM50 28V36M32 25L26 33H34L28 40'],
  bill: ['#4c8fd6', 'M18 14H46V50H18ZM25 40V34M32 40V26M39 40V30'],
  report: ['#e7a23c', 'M32 14L37 26L50 27L40 35L43 48L32 41L21 48L24 35L14 27L27 26Z'],
  prime: ['#4a3b2a', 'M14 20H50V44H14ZM14 28H50M21 37H30'],
  birthday: ['#e86f9a', 'M17 32H47V48H17ZM17 39Q24 44 32 39T47 39M32 32V22M32 16V17'],
  gift: ['#e8574b', 'M17 28H47V48H17ZM14 21H50V28H14ZM32 21V48M32 21C24 10 18 18 32 21C46 18 40 10 32 21'],
  service: ['#4c8fd6', 'M18 34V31A14 14 0 0 1 46 31V34M16 33H21V42H16ZM43 33H48V42H43ZM46 43Q45 49 35 49'],
  delivery: ['#3fa37c', 'M13 22H37V42H13ZM37 28H45L51 35V42H37M21 42a3 3 0 1 0 .1 0M44 42a3 3 0 1 0 .1 0'],
  double: ['#e7a23c', 'M16 24L23 40L30 24M36 28Q36 24 41 24T46 29Q46 32 36 40H47'],
  scan: ['#7d6cd6', 'M17 26V17H26M38 17H47V26M47 38V47H38M26 47H17V38M15 32H49'],
  upgrade: ['#7d6cd6', 'M32 15V49M32 15L20 27M32 15L44 27M20 49H44'],
}

/**
 * Drawings are laid out on 64 by 64 units and shown at twice that size, so the stroke of 3 becomes
 * 6 pixels wide. An unknown id gives undefined.
 */
export function drawMemberSign(id: string): string | undefined {
  // A plain lookup would also find inherited names such as "constructor", and taking that function
  // apart as a pair would throw.
  if (!Object.hasOwn(signs, id)) return
  const [colour, drawing] = signs[id]
  // The gradient has the same id in every sign. That works while each is a picture of its own, but
  // signs placed inline in one page would all refer to the same id.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 64 64">
    <defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${colour}" stop-opacity=".78"/><stop offset="1" stop-color="${colour}"/></linearGradient></defs>
    <circle cx="32" cy="32" r="31" fill="url(#g)"/>
    <path d="${drawing}" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/></svg>`
}

/**
 * Builds the path without looking the id up, so it gives one even for a sign that does not exist.
 */
export const memberSign = (id: string) => `/pictures/member/${id}.svg`
