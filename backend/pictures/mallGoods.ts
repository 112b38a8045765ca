/** What the V-gold mall sells to people at work. */

const goods: Record<string, [ground: string, drawing: string] | undefined> = {
  cup: [
    '#fdeeee',
    '<path d="M78 30h54v20H78z" fill="#7c1f24"/><path d="M74 50h62l-6 92H80z" fill="#d62f35"/><path d="M76 80h58l-2 26H78z" fill="#fff"/>',
  ],
  blanket: [
    '#fff3e3',
    '<rect x="50" y="52" width="110" height="80" rx="12" fill="#f0a95b"/><path d="M50 78h110M50 104h110M78 52v80M132 52v80" stroke="#fff3e3" stroke-width="7"/>',
  ],
  cushion: [
    '#f2f5ea',
    '<circle cx="105" cy="88" r="52" fill="#d9913f"/><circle cx="105" cy="88" r="42" fill="#ffd873"/><g fill="#c7413a"><circle cx="88" cy="72" r="9"/><circle cx="124" cy="80" r="9"/><circle cx="98" cy="108" r="9"/></g>',
  ],
  bag: [
    '#eef3f7',
    '<path d="M82 62c0-40 46-40 46 0" fill="none" stroke="#7b5a3a" stroke-width="6"/><path d="M62 60h86l8 82H54z" fill="#e9d6b8"/><path d="M84 92h42v26H84z" fill="#d62f35"/>',
  ],
  tea: [
    '#edf5ec',
    '<rect x="68" y="44" width="74" height="98" rx="8" fill="#3f7d4e"/><path d="M68 40h74v18H68z" fill="#2c5a38"/><path d="M105 78c24 6 20 34 0 40-20-6-24-34 0-40z" fill="#cfe6c3"/>',
  ],
}

export function drawMallGoods(id: string): string | undefined {
  const [ground, drawing] = goods[id] ?? []
  if (!drawing) return
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 210 174"><rect width="210" height="174" fill="${ground}"/>${drawing}</svg>`
}
