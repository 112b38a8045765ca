/** The paid membership cards, by their types. */

const crown = 'M-22 14L-28-14-12-2 0-20 12-2 28-14 22 14Z'
const bolt = 'M6-24L-16 5H-2L-6 24 16-5H2Z'
const ticket = 'M-26-16H26V-6A6 6 0 0 0 26 6V16H-26V6A6 6 0 0 0-26-6Z'

export function drawCard(type: string): string {
  const [light, dark, ink, sign] =
    type === '6' ? ['#FBE2A6', '#D29A45', '#71341C', bolt] : ['#77604A', '#2E2319', '#F5D9A0', crown]
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120">
    <linearGradient id="card" x2=".6" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
    <rect x="4" y="24" width="112" height="76" rx="12" fill="#3a1604" opacity=".3"/><rect x="4" y="21" width="112" height="76" rx="12" fill="url(#card)"/>
    <path d="M4 56Q58 26 116 44V33A12 12 0 0 0 104 21H16A12 12 0 0 0 4 33Z" fill="#fff" opacity=".16"/>
    <path transform="translate(60 60)" d="${sign}" fill="${ink}"/></svg>`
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
