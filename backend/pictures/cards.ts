/** The paid membership cards, by their types. */

const crown = 'M-22 14L-28-14-12-2 0-20 12-2 28-14 22 14Z'
const bolt = 'M6-24L-16 5H-2L-6 24 16-5H2Z'
const ticket = 'M-26-16H26V-6A6 6 0 0 0 26 6V16H-26V6A6 6 0 0 0-26-6Z'

export function drawCard(type: string): string {
  const [ground, ink, sign] = type === '6' ? ['#E9C27A', '#71341C', bolt] : ['#4A3B2A', '#F5D9A0', crown]
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120">
    <rect x="4" y="22" width="112" height="76" rx="12" fill="${ground}"/>
    <path transform="translate(60 62)" d="${sign}" fill="${ink}"/></svg>`
}

export function drawBenefits(): string {
  const benefits = [
    [crown, '7.4', '指定餐品7.4折起'],
    [ticket, '-10', '专享满79减10元券'],
    [bolt, '30', '30天不限次数'],
  ].map(
    ([sign, figure, words], place) => `<g transform="translate(${110 + place * 201} 52)" fill="#F5E5C6">
      <path d="${sign}"/>
      <text y="62" font-size="28" font-weight="600">${figure}</text>
      <text y="96" font-size="20">${words}</text></g>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" width="622" height="176" viewBox="0 0 622 176"
    font-family="sans-serif" text-anchor="middle"><rect width="622" height="176" fill="#2A241E"/>${benefits.join('')}</svg>`
}
