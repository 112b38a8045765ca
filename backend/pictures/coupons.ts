/** The pictures of coupons that stand for no dish. */

const yuanSign = (x: number, y: number, colour: string, scale = 1) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" d="M-12-16L0-2L12-16M0-2V18M-11 0H11M-11 9H11" fill="none" stroke="${colour}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`

const ticket = (colour: string) =>
  `<path d="M38 56H146A10 10 0 0 1 156 66V82A10 10 0 0 0 156 102V118A10 10 0 0 1 146 128H38A10 10 0 0 1 28 118V102A10 10 0 0 0 28 82V66A10 10 0 0 1 38 56Z" fill="${colour}"/>`

const drawings: Record<string, [ground: string, shapes: string]> = {
  amount: [
    '#fff1ec',
    `<g transform="rotate(-14 92 92)">${ticket('#f7c27a')}</g>${ticket('#d62f35')}<path d="M118 64V122" stroke="#ffe3c2" stroke-width="3" stroke-dasharray="6 6"/>${yuanSign(76, 91, '#ffe3c2', 1.15)}`,
  ],
  redPacket: [
    '#fff1ec',
    `<rect x="46" y="30" width="92" height="124" rx="14" fill="#e8382f"/><path d="M46 44A14 14 0 0 1 60 30H124A14 14 0 0 1 138 44V72Q92 102 46 72Z" fill="#ff6148"/><circle cx="92" cy="88" r="22" fill="#ffd98a"/>${yuanSign(92, 87, '#d2541c', 0.7)}`,
  ],
  bank: [
    '#edf3ff',
    '<rect x="28" y="50" width="128" height="84" rx="12" fill="#3b6fd8"/><path d="M28 68H156V84H28Z" fill="#24499a"/><rect x="42" y="102" width="26" height="18" rx="4" fill="#ffd98a"/><path d="M98 112H140" stroke="#dbe6ff" stroke-width="6" stroke-linecap="round"/>',
  ],
  delivery: [
    '#fff6e6',
    '<rect x="40" y="56" width="70" height="62" rx="8" fill="#f58219"/><path d="M114 74H134L152 96V118H114Z" fill="#d62f35"/><path d="M122 82H131L141 95H122Z" fill="#fff"/><g fill="#fff" stroke="#4a3428" stroke-width="7"><circle cx="64" cy="122" r="10"/><circle cx="130" cy="122" r="10"/></g><path d="M20 74H56M26 90H64" stroke="#ffd9a8" stroke-width="6" stroke-linecap="round"/>',
  ],
  package: [
    'none',
    '<rect x="26" y="76" width="132" height="90" rx="10" fill="#e8382f"/><rect x="18" y="54" width="148" height="34" rx="8" fill="#ff6148"/><path d="M80 54H104V166H80Z" fill="#ffd98a"/><path d="M92 54C70 10 36 30 58 52ZM92 54C114 10 148 30 126 52Z" fill="none" stroke="#f7b955" stroke-width="10" stroke-linejoin="round"/>',
  ],
}

export function drawCoupon(kind: string): string {
  const [ground, shapes] = Object.hasOwn(drawings, kind) ? drawings[kind] : drawings.amount
  return `<svg xmlns="http://www.w3.org/2000/svg" width="184" height="184" viewBox="0 0 184 184"><rect width="184" height="184" fill="${ground}"/>${shapes}</svg>`
}
