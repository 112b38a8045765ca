/** How the ordering screens look: the colours and skins by store type, and the pictures that every kit shares. */
export const appearanceContents = {
  brandColorConfig: { version: '1', scopes: { 0: [{ storeType: ['ALL'], color1: '#D22333' }] } },
  menuOrderConfig: { version: '1', scopes: { 0: [{ storeType: ['ALL'], color1: '#F8F5F3' }] } },
  appearanceConfigDC: {
    version: '1',
    scopes: { 0: { appearance_config_dc: [{ skin_support_store_types: ['all'], skin_plus: '' }] } },
  },
  dinnerSkinPro: { version: '1', scopes: { 0: { dinnerSkin: [{ store_type: ['all'], skin_plus: '' }] } } },
}

const closeMark = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 44 44">
  <circle cx="22" cy="22" r="22" fill="#f2f2f2"/>
  <path d="M15 15L29 29M29 15L15 29" stroke="#666" stroke-width="2.6" stroke-linecap="round"/>
</svg>`

/** A crown and the tier's number on the metal that the tier is named after. */
const tierBadge = (metal: [light: string, dark: string], ink: string, figure: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="47" viewBox="0 0 128 47">
  <defs><linearGradient id="metal" x2="1" y2="1">
    <stop offset="0" stop-color="${metal[0]}"/><stop offset="1" stop-color="${metal[1]}"/>
  </linearGradient></defs>
  <rect width="128" height="47" rx="10" fill="url(#metal)"/>
  <path d="M18 18L27 25L35 12L43 25L52 18L48 35H22Z" fill="${ink}"/>
  <g fill="none" stroke="${ink}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round">
    <path d="M66 14L74 33L82 14"/><path d="${figure}"/>
  </g>
</svg>`

/** A heart that is drawn, filled and ticked. */
const savedMark = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 130 70" stroke-linecap="round" stroke-linejoin="round">
  <path d="M65 62C46 50 32 40 32 25A16 16 0 0 1 48 9C56 9 62 13 65 19C68 13 74 9 82 9A16 16 0 0 1 98 25C98 40 84 50 65 62Z" fill="#ff5a5f" stroke="#ff5a5f" stroke-width="3" pathLength="1" stroke-dasharray="1" fill-opacity="1">
    <animate attributeName="stroke-dashoffset" from="1" to="0" dur="0.5s"/>
    <animate attributeName="fill-opacity" values="0;0;1" keyTimes="0;0.6;1" dur="0.7s"/>
  </path>
  <path d="M53 32L62 41L79 24" fill="none" stroke="#fff" stroke-width="5" pathLength="1" stroke-dasharray="1">
    <animate attributeName="stroke-dashoffset" values="1;1;0" keyTimes="0;0.65;1" dur="1s"/>
  </path>
</svg>`

/** The small sign before a discount's name. */
const discountLabel = (colour: string, sign: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32" viewBox="0 0 32 32">
  <rect width="32" height="32" rx="7" fill="${colour}"/>
  <path d="${sign}" fill="none" stroke="#fff" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round"/>
</svg>`

/** By their path on the resource host. */
export const appearancePictures: Record<string, string> = {
  'uatfile/ad/20251102/aac32382ee0b4ebaad6045c23ea020a0.png': discountLabel(
    '#D22333',
    'M22 9L10 23M11 9a2 2 0 1 0 .1 0M21 19a2 2 0 1 0 .1 0',
  ),
  'uatfile/ad/20251102/cb9cf50320714b8288d6d26410f3bfe7.png': discountLabel(
    '#FF6A2B',
    'M7 10H25V13a3 3 0 0 0 0 6V22H7V19a3 3 0 0 0 0-6ZM16 14V18',
  ),
  'uatfile/ad/20251102/aa07447067704be2beeb248b78777828.png': discountLabel(
    '#C08A3E',
    'M7 11L12 15L16 9L20 15L25 11L23 23H9Z',
  ),
  'uatfile/ad/20251102/82bf430f0e73407ca2fb0342c0b3c107.png': discountLabel(
    '#D22333',
    'M11 8L16 15L21 8M16 15V24M11 16H21M11 20H21',
  ),
  'uatfile/ad/20251102/47bb34dac99a46acbf51e29a8da07f56.png': discountLabel(
    '#3A78D8',
    'M8 8H17L25 16L16 25L8 17ZM13 13h.1',
  ),
  'uatfile/ad/20260512/5e89c7ba7b114e3da8803786c77d3aee.png': discountLabel(
    '#D22333',
    'M8 14H24V24H8ZM16 14V24M16 14L12 9M16 14L20 9',
  ),
  'uatfile/ad/20250122/0d1b045b398d49b2b4e3730e8f492389.png': discountLabel('#F0A020', 'M10 10L16 23L22 10'),
  'uatfile/ad/20251102/cbec2b427e044412ba496770a170967b.png': discountLabel(
    '#D22333',
    'M7 10H25V13a3 3 0 0 0 0 6V22H7V19a3 3 0 0 0 0-6ZM14 16H18',
  ),
  'uatfile/ad/20241205/04cff6c09fc148b4ab147c26143b6b16.png': closeMark,
  'uatfile/ad/20250804/af6f792e90aa4362b3ba2118ac50c988.png': tierBadge(
    ['#f3f4f7', '#c9ced8'],
    '#4c5566',
    'M94 14H108L100 22A6 6 0 1 1 93 30',
  ),
  'uatfile/ad/20250805/77d3d352a6e444468d900d7c067ba5e4.png': tierBadge(
    ['#4a4642', '#1f1d1b'],
    '#fad7a0',
    'M103 33V14L92 27H109',
  ),
  'uatfile/ad/20260706/24d8d89bac29481196738ddecb755759.gif': savedMark,
}
