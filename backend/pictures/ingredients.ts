import { between } from '../model/random'
import { type Canvas, type Point, round } from './Canvas'

export interface Ingredient {
  name: string
  /** The words by which a dish tells that it holds this. */
  words: RegExp
  /** One piece of it, about 40 wide, around the origin. */
  shape: string
  /** How large it is beside the others; 1 when absent. */
  size?: number
  /** One piece of it is enough. */
  once?: boolean
}

const disc = (radius: number, fill: string, more = '') => `<circle r="${radius}" fill="${fill}" ${more}/>`
const dots = (points: string, radius: number, fill: string) =>
  points
    .split(' ')
    .map((point) => point.split(','))
    .map(([x, y]) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`)
    .join('')
const box = (x: number, y: number, width: number, height: number, corner: number, fill: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${corner}" fill="${fill}"/>`
const shape = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`
const line = (d: string, colour: string, width: number, more = 'stroke-linecap="round"') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" ${more}/>`

const segments = (peel: string, flesh: string, vein: string) =>
  disc(19, peel) +
  disc(16, vein) +
  [0, 60, 120, 180, 240, 300]
    .map((turn) => shape('M1.5 2 L6 14 A15 15 0 0 1 -6 14 L-1.5 2 Z', flesh, `transform="rotate(${turn})"`))
    .join('')

const shrimpBody = 'M-13 8 A14 14 0 1 1 8 13'
const leaf = 'M0 -19 C14 -12 14 8 0 19 C-14 8 -14 -12 0 -19 Z'
const chunk = 'M-15 -5 C-13 -15 2 -17 11 -12 C19 -7 17 8 9 13 C0 18 -13 14 -16 7 C-18 3 -16 -1 -15 -5 Z'
const pepper = 'M-16 8 C-17 -8 -9 -13 -4 -5 C-1 -14 7 -14 9 -5 C15 -10 19 0 15 9'

/** The first whose words fit is the one that a dish means. */
const ingredients: Ingredient[] = [
  ...[
    { name: 'ketchup', words: /^番茄酱$/, colour: '#c8281c', light: '#ef6a52' },
    { name: 'mustard', words: /^蜂蜜芥末酱$/, colour: '#e0a21b', light: '#f7cf62' },
    { name: 'chilliSauce', words: /^甜辣酱$/, colour: '#e2521d', light: '#f99a58' },
    { name: 'aioli', words: /^蒜香蛋黄酱$/, colour: '#f1dc9c', light: '#fff6d6' },
  ].map(({ colour, light, ...sauce }) => ({
    ...sauce,
    shape:
      disc(20, '#d9d4cc') +
      disc(18.5, '#fbf9f5') +
      disc(14.5, colour) +
      line('M-8 -3 C-5 -9 4 -10 8 -5 M-4 4 C0 7 5 6 7 3', light, 2.4),
    size: 2.3,
    once: true,
  })),
  {
    name: 'wrap',
    words: /鸡肉卷/,
    shape:
      box(-25, -11, 50, 22, 9, '#b9823d') +
      box(-25, -11, 46, 18, 8, '#f6dca6') +
      dots('23,-3 22,3', 4, '#6fb03e') +
      dots('24,0', 3, '#e8432e') +
      dots('-15,-4 -5,1 6,-5', 2.2, '#d9a45a'),
    size: 1.5,
  },
  {
    name: 'wing',
    words: /鸡翅/,
    shape:
      shape(
        'M-20 3 C-22 -11 -6 -17 3 -9 C9 -12 21 -10 21 -2 C21 5 12 7 7 5 C3 15 -18 15 -20 3 Z',
        '#8c3f10',
      ) +
      shape('M-18 1 C-19 -9 -6 -14 2 -7 C8 -10 18 -8 18 -3 C18 2 11 4 6 2 C2 11 -16 12 -18 1 Z', '#d97a28') +
      line('M-13 -4 Q-7 -9 -1 -5 M8 -5 L14 -5', '#f9bd6c', 3),
    size: 1.6,
  },
  {
    name: 'nugget',
    words: /鸡米花/,
    shape:
      shape(chunk, '#a5641b') +
      shape(chunk, '#e9a941', 'transform="translate(-1 -2) scale(.87)"') +
      dots('-7,-5 3,-9 8,1 -2,3 -8,6 4,8', 1.6, '#fbdc92'),
    size: 1.1,
  },
  {
    name: 'onionRing',
    words: /洋葱圈|鱿鱼圈/,
    shape:
      line('M0 -14 A14 14 0 1 1 -1 -14 Z', '#a8671e', 11) +
      line('M0 -14 A14 14 0 1 1 -1 -14 Z', '#eeb04e', 8) +
      dots('-13,-5 -6,13 12,7 9,-11 -12,7', 1.4, '#fbdc93'),
    size: 1.3,
  },
  {
    name: 'shrimp',
    words: /虾/,
    shape:
      line(shrimpBody, '#d9542f', 13) +
      line(shrimpBody, '#ff9a70', 10) +
      line(shrimpBody, '#ffd3bd', 10, 'stroke-dasharray="2.5 6"') +
      shape('M5 11 L18 9 L15 14 L18 20 Z', '#e2552e'),
  },
  {
    name: 'sausage',
    words: /香肠|萨拉米/,
    shape:
      disc(18, '#a92a1f') +
      disc(16, '#d4503c') +
      dots('-6,-7 5,-9 8,3 -9,4 0,1 -1,10 11,-4', 2.1, '#f2b59e') +
      line('M-11 -8 A14 14 0 0 1 2 -13', '#f08a72', 2),
  },
  {
    name: 'duck',
    words: /鸭|鳗|肋排/,
    shape:
      shape(chunk, '#7d3515') +
      shape(chunk, '#b5602a', 'transform="translate(0 -2) scale(.86)"') +
      line('M-9 -7 Q0 -12 9 -6', '#eaa25c', 3),
  },
  {
    name: 'beef',
    words: /牛肉|牛排|牛柳|肉末|五花肉/,
    shape:
      shape(chunk, '#4f2412') +
      shape(chunk, '#8a4a2b', 'transform="translate(0 -2) scale(.88)"') +
      line('M-8 -8 L6 -10 M-10 0 L10 -2 M-7 8 L7 6', '#5d2d18', 2) +
      line('M-10 -6 Q-4 -13 5 -12', '#b97a52', 2.5),
  },
  {
    name: 'chicken',
    words: /鸡肉|鸡胸|鸡腿|猪排|金枪鱼/,
    shape:
      shape(chunk, '#b0702c') +
      shape(chunk, '#eab566', 'transform="translate(0 -2) scale(.87)"') +
      line('M-8 -3 L8 -7 M-6 6 L9 2', '#b8752f', 2.4) +
      line('M-9 -8 Q-2 -13 6 -11', '#fbdda4', 2.5),
  },
  {
    name: 'bacon',
    words: /培根/,
    shape:
      line('M-18 3 Q-12 -9 -6 0 T6 0 T18 -3', '#9c2f25', 15) +
      line('M-18 3 Q-12 -9 -6 0 T6 0 T18 -3', '#cf5a48', 11) +
      line('M-18 5 Q-12 -7 -6 2 T6 2 T18 -1', '#f9d5bd', 3.4),
    size: 1.05,
  },
  {
    name: 'ham',
    words: /火腿/,
    shape:
      box(-15, -13, 30, 26, 6, '#d97b78') +
      box(-13, -13, 26, 22, 5, '#f7b3aa') +
      line('M-7 -6 L6 -8 M-8 2 L3 1', '#fbd3cb', 2.4),
  },
  {
    name: 'mushroom',
    words: /蘑菇|口蘑|香菇|松露|菌/,
    shape:
      shape(
        'M-18 1 C-18 -20 18 -20 18 1 C18 7 6 6 5 5 L6 14 C6 19 -6 19 -6 14 L-5 5 C-6 6 -18 7 -18 1 Z',
        '#a98559',
      ) +
      shape(
        'M-16 0 C-15 -17 15 -17 16 0 C15 4 5 3 4 3 L5 13 C4 17 -4 17 -5 13 L-4 3 C-5 3 -15 4 -16 0 Z',
        '#f6ead2',
      ) +
      line('M-11 -2 Q0 -7 11 -2', '#c9ab7f', 2),
  },
  {
    name: 'mixedPepper',
    words: /彩椒/,
    shape: line(pepper, '#b3261a', 7) + line(pepper, '#ee5a3a', 4.4),
  },
  { name: 'pepper', words: /青椒/, shape: line(pepper, '#2f7d2a', 7) + line(pepper, '#79c04b', 4.4) },
  {
    name: 'onion',
    words: /洋葱/,
    shape:
      line('M-16 7 Q0 -16 16 7', '#9b4f94', 4) +
      line('M-11 9 Q0 -7 11 9', '#e9c4e6', 4) +
      line('M-6 11 Q0 2 6 11', '#b06fa8', 2.5),
  },
  {
    name: 'olive',
    words: /橄榄(?!油)/,
    shape: line('M0 -8 A8 8 0 1 1 -1 -8 Z', '#29252e', 7) + line('M-7 -5 A9 9 0 0 1 0 -9', '#7b7386', 2),
    size: 0.8,
  },
  {
    name: 'pineapple',
    words: /菠萝|凤梨/,
    shape:
      shape('M-17 9 L-8 -13 Q0 -17 8 -13 L17 9 Q0 17 -17 9 Z', '#d99a1c') +
      shape('M-14 7 L-7 -11 Q0 -14 7 -11 L14 7 Q0 13 -14 7 Z', '#ffd95a') +
      line('M-5 -8 L-8 7 M5 -8 L8 7 M0 -9 L0 9', '#efb435', 1.8),
  },
  {
    name: 'corn',
    words: /玉米/,
    shape:
      dots('-9,-5 3,-9 10,3 -3,4 -11,9 5,12', 5.6, '#dc9a12') +
      dots('-9.5,-6 2.5,-10 9.5,2 -3.5,3 -11.5,8 4.5,11', 4.4, '#ffd84d') +
      dots('-11,-8 1,-12 8,0 -5,1', 1.2, '#fff3b8'),
    size: 0.85,
  },
  {
    name: 'tomato',
    words: /番茄(?!酱)/,
    shape:
      disc(18, '#b8200f') +
      disc(16, '#ee4a2e') +
      [0, 120, 240]
        .map(
          (turn) => `<ellipse cx="0" cy="8.5" rx="5.6" ry="4.6" fill="#f9a07c" transform="rotate(${turn})"/>`,
        )
        .join('') +
      dots('0,9 -8,-4 8,-4', 1.5, '#ffe3a8') +
      line('M-12 -7 A14 14 0 0 1 -2 -14', '#ff9d85', 2),
  },
  {
    name: 'basil',
    words: /罗勒|薄荷/,
    shape:
      shape(leaf, '#256b2c') +
      shape(leaf, '#4fa64b', 'transform="scale(.86)"') +
      line('M0 -14 L0 15 M0 -4 L6 -9 M0 4 L7 -1 M0 -4 L-6 -9 M0 4 L-7 -1', '#a3d993', 1.4),
    size: 0.95,
  },
  {
    name: 'broccoli',
    words: /西兰花/,
    shape:
      shape('M-5 2 L-4 18 Q0 21 4 18 L5 2 Z', '#a4cc72') +
      dots('-11,0 0,-10 11,0 -5,-5 6,-5 0,3', 8.4, '#2f7a2b') +
      dots('-11,-2 0,-12 11,-2 -4,-6 6,-6', 6, '#5eae43') +
      dots('-13,-4 -2,-14 8,-5 2,-8', 1.7, '#a6d977'),
  },
  {
    name: 'egg',
    words: /鸡蛋|煎蛋|蛋黄/,
    shape:
      shape(
        'M-19 2 C-22 -12 -7 -20 4 -17 C17 -18 23 -3 18 7 C14 19 -1 19 -9 16 C-16 15 -18 9 -19 2 Z',
        '#e9dfcd',
      ) +
      shape(
        'M-17 1 C-19 -11 -6 -18 4 -15 C15 -16 20 -3 16 6 C12 16 -1 17 -8 14 C-14 13 -16 8 -17 1 Z',
        '#fffdf6',
      ) +
      `<circle cx="1" cy="-1" r="8" fill="#f59a12"/><circle cx="0" cy="-2" r="6.6" fill="#ffc13a"/><circle cx="-2" cy="-5" r="1.8" fill="#fff0bb"/>`,
    size: 1.6,
    once: true,
  },
  {
    name: 'fries',
    words: /薯条|芝士条/,
    shape:
      box(-22, -5, 44, 10, 3, '#c98a1f') +
      box(-22, -5.5, 44, 7.5, 3, '#ffd262') +
      box(-19, -4, 36, 2, 1, '#fff0b5'),
    size: 1.25,
  },
  {
    name: 'potato',
    words: /土豆/,
    shape:
      shape('M-17 6 Q-12 -14 4 -13 Q17 -11 17 6 Q0 14 -17 6 Z', '#b97f2b') +
      shape('M-14 4 Q-10 -11 4 -11 Q14 -9 14 4 Q0 10 -14 4 Z', '#f8d67f') +
      line('M-7 -2 Q0 -7 8 -4', '#fdecb8', 2.4),
  },
  {
    name: 'durian',
    words: /榴莲/,
    shape: `<ellipse rx="18" ry="12.500" fill="#d3a02a"/><ellipse cy="-1.500" rx="16" ry="10.500" fill="#f9df7d"/>${line('M-10 -4 Q0 -10 10 -4', '#fff4bd', 3)}`,
    size: 1.25,
  },
  {
    name: 'squid',
    words: /鱿鱼/,
    shape:
      line('M0 -11 A11 11 0 1 1 -1 -11 Z', '#cfa58c', 9) +
      line('M0 -11 A11 11 0 1 1 -1 -11 Z', '#fdf1e6', 6.6) +
      line('M-10 -6 A12 12 0 0 1 -2 -12', '#ffffff', 2),
  },
  {
    name: 'mussel',
    words: /青口/,
    shape:
      shape(leaf, '#27303f') +
      shape(leaf, '#f2a154', 'transform="scale(.68)"') +
      line('M-2 -8 Q3 0 -1 8', '#ffd7a3', 2),
  },
  {
    name: 'crab',
    words: /蟹/,
    shape:
      box(-18, -7, 36, 14, 6, '#d1452d') +
      box(-18, -3, 36, 10, 5, '#fff4ec') +
      line('M-12 1 L12 1 M-12 4.500 L12 4.500', '#f3cdbd', 1.2),
  },
  {
    name: 'salmon',
    words: /三文鱼|明太子/,
    shape:
      shape('M-17 8 Q-14 -12 6 -13 Q19 -10 16 6 Q2 16 -17 8 Z', '#e2653a') +
      shape('M-15 6 Q-12 -10 6 -11 Q16 -9 14 4 Q2 13 -15 6 Z', '#ff9c70') +
      line('M-8 -4 Q-3 3 -7 8 M0 -8 Q6 0 2 9 M8 -9 Q13 -2 10 5', '#ffd9c4', 2),
  },
  {
    name: 'avocado',
    words: /牛油果/,
    shape:
      shape('M-17 9 A19 19 0 1 1 17 9 Q0 -8 -17 9 Z', '#3f6f25') +
      shape('M-14 5 A16 16 0 1 1 14 5 Q0 -9 -14 5 Z', '#b4d35c') +
      line('M-10 -1 A11 11 0 0 1 10 -1', '#eff3b4', 4),
  },
  {
    name: 'greens',
    words: /生菜|芝麻菜|菠菜|青菜/,
    shape:
      shape(
        'M0 19 C-9 13 -20 10 -17 0 C-22 -8 -11 -14 -8 -13 C-6 -21 6 -21 8 -13 C13 -14 22 -7 17 0 C20 10 9 13 0 19 Z',
        '#4f962c',
      ) +
      shape(
        'M0 15 C-8 11 -16 8 -14 0 C-17 -7 -9 -11 -7 -10 C-5 -17 5 -17 7 -10 C11 -11 17 -6 14 0 C16 8 8 11 0 15 Z',
        '#8fcc50',
      ) +
      line('M0 15 L0 -11 M0 4 L8 -3 M0 4 L-8 -3', '#d6efa6', 1.8),
    size: 1.15,
  },
  {
    name: 'strawberry',
    words: /草莓/,
    shape:
      shape('M0 18 C-15 9 -19 -7 -10 -13 C-5 -16 5 -16 10 -13 C19 -7 15 9 0 18 Z', '#c21526') +
      shape('M0 15 C-12 7 -16 -6 -8 -11 C-4 -14 4 -14 8 -11 C16 -6 12 7 0 15 Z', '#f2384a') +
      dots('-6,-5 5,-6 0,1 -5,5 5,4 0,9', 1.2, '#ffe08a') +
      shape('M0 -10 L-11 -14 L-5 -17 L0 -21 L5 -17 L11 -14 Z', '#4f9f3a'),
    size: 0.95,
  },
  {
    name: 'blueberry',
    words: /蓝莓|葡萄/,
    shape:
      disc(12, '#2c356f') +
      disc(10.5, '#5667b5') +
      disc(4, '#2c356f') +
      line('M-7 -5 A9 9 0 0 1 0 -9', '#a9b6ec', 2),
    size: 0.85,
  },
  {
    name: 'mango',
    words: /芒果/,
    shape:
      box(-13, -12, 26, 25, 5, '#d98710') +
      box(-12, -13, 24, 21, 5, '#ffb93a') +
      line('M-7 -8 L5 -8', '#ffe09a', 3),
  },
  {
    name: 'kiwi',
    words: /猕猴桃/,
    shape:
      disc(17, '#7d5a2a') +
      disc(15, '#8cc63f') +
      disc(5, '#f1f5d0') +
      dots('8,0 5,6 -1,8 -7,4 -8,-3 -3,-8 4,-7', 1.3, '#2b2b20'),
  },
  { name: 'lemon', words: /柠檬(?!草)/, shape: segments('#eebb12', '#ffe45c', '#fff8d0') },
  { name: 'lime', words: /青柠/, shape: segments('#4f9a25', '#b5dd5a', '#f1f9d6') },
  { name: 'orange', words: /橙|西柚/, shape: segments('#e8790b', '#ffae3d', '#fff0d6') },
  {
    name: 'chili',
    words: /辣椒|小米辣/,
    shape:
      line('M-15 -6 Q0 12 16 -3', '#a5130c', 8) +
      line('M-15 -6 Q0 12 16 -3', '#ea3a26', 5) +
      line('M-15 -6 L-20 -11', '#4a8c2a', 4),
    size: 0.9,
  },
  {
    name: 'seaweed',
    words: /海苔/,
    shape:
      line('M-14 4 L12 -6', '#16301f', 5) +
      line('M-8 10 L15 6', '#1f4029', 5) +
      line('M-10 -8 L6 -13', '#1f4029', 4),
    size: 0.9,
  },
  {
    name: 'carrot',
    words: /胡萝卜/,
    shape: disc(14, '#d9660f') + disc(12, '#ff9440') + disc(4.5, '#ffb876'),
    size: 0.85,
  },
  {
    name: 'asparagus',
    words: /芦笋/,
    shape:
      line('M-20 6 L18 -6', '#3d7a28', 8) +
      line('M-20 5 L18 -7', '#85bd52', 5) +
      dots('18,-7 13,-5', 4.5, '#4f8f35'),
    size: 1.1,
  },
  {
    name: 'peas',
    words: /青豆/,
    shape: dots('-7,-4 5,-7 8,5 -4,7', 6, '#3f8a2a') + dots('-8,-5 4,-8 7,4 -5,6', 4.4, '#8fcf55'),
    size: 0.8,
  },
  {
    name: 'eggplant',
    words: /茄子/,
    shape: disc(15, '#4a2459') + disc(12.5, '#efe3c4') + dots('-5,-3 4,-5 5,4 -3,6', 1.3, '#c3ad82'),
  },
  {
    name: 'cucumber',
    words: /黄瓜/,
    shape: disc(14, '#3f8232') + disc(12, '#d3ebb0') + dots('0,-5 5,2 -5,2', 1.8, '#f6fbe4'),
    size: 0.9,
  },
  {
    name: 'nuts',
    words: /花生|松子|坚果/,
    shape: dots('-7,-3 6,-6 3,8', 6.5, '#a9713a') + dots('-8,-4 5,-7 2,7', 4.6, '#e8b878'),
    size: 0.75,
  },
  {
    name: 'kimchi',
    words: /泡菜/,
    shape:
      shape(chunk, '#b23417') +
      shape(chunk, '#f0754a', 'transform="scale(.85)"') +
      line('M-8 6 Q0 -8 9 -6', '#ffdcb8', 3),
  },
  {
    name: 'bread',
    words: /面包$|蒜香|吐司/,
    shape:
      box(-20, -17, 40, 34, 9, '#a9641f') +
      box(-17, -14, 34, 28, 6, '#f7d596') +
      dots('-8,-5 4,-8 9,4 -3,6 -11,7', 1.8, '#e0ad63'),
    size: 1.3,
  },
  {
    name: 'crouton',
    words: /面包丁|面包/,
    shape: box(-10, -10, 20, 20, 4, '#b06f25') + box(-9, -11, 18, 17, 4, '#f3c473'),
    size: 0.8,
  },
  {
    name: 'dumpling',
    words: /饺子/,
    shape:
      shape('M-21 8 C-20 -14 20 -14 21 8 C12 15 -12 15 -21 8 Z', '#b9803a') +
      shape('M-19 6 C-18 -12 18 -12 19 6 C11 10 -11 10 -19 6 Z', '#fbe9c6') +
      line('M-12 -4 L-9 2 M-4 -7 L-3 0 M5 -7 L4 0 M13 -4 L10 2', '#d9b57c', 2),
    size: 1.5,
  },
  {
    name: 'pancake',
    words: /松饼/,
    shape:
      disc(22, '#a5601c') +
      disc(20, '#edb45f') +
      disc(15, '#f7cf86') +
      line('M-10 -8 Q0 -15 10 -9', '#fde8bd', 2.5),
    size: 1.4,
  },
  {
    name: 'parsley',
    words: /欧芹|香葱|葱/,
    shape: dots('-9,-5 4,-10 10,4 -2,2 -8,9 4,11', 2.6, '#4f9a38') + dots('-3,-6 6,-2 -6,4', 1.8, '#8cc95c'),
    size: 0.8,
  },
  {
    name: 'cheese',
    words: /芝士|帕玛森|切达/,
    shape:
      shape(chunk, '#f2bd48') +
      shape(chunk, '#ffe9a8', 'transform="translate(-1 -2) scale(.85)"') +
      line('M-7 -6 Q0 -10 6 -7', '#fffbe6', 3),
  },
  {
    name: 'coffeeBean',
    words: /一份浓缩/,
    shape:
      shape('M0 -17 C15 -15 15 15 0 17 C-15 15 -15 -15 0 -17 Z', '#6b3a1b') +
      line('M1 -14 C-7 -5 7 5 -1 14', '#3c1d0b', 3),
  },
  {
    name: 'oat',
    words: /换燕麦奶/,
    shape:
      shape('M0 -18 C9 -10 9 10 0 18 C-9 10 -9 -10 0 -18 Z', '#e9cf9c') + line('M0 -13 V12', '#b98f4d', 2),
  },
]

/** What a dish holds, in its own order, each once. */
export function ingredientsIn(contents: string): Ingredient[] {
  const found = contents.split(/[、，]/).map((word) => ingredients.find(({ words }) => words.test(word)))
  return [...new Set(found)].filter((ingredient) => ingredient !== undefined)
}

export const ingredient = (name: string) => ingredients.find((each) => each.name === name)!

/** Lays pieces down, each turned its own way, with one shadow under them all. */
export function lay(canvas: Canvas, pieces: readonly Ingredient[], places: Point[], scale: number) {
  const repeated = pieces.filter(({ once }) => !once)
  const pieceAt = (index: number) => pieces[index] ?? repeated[index % repeated.length]
  canvas.group(canvas.shadow(), () =>
    places.forEach(([x, y], index) => {
      const piece = pieceAt(index)
      if (!piece) return
      const { name, shape, size = 1 } = piece
      canvas.part(name, `<g id="${name}">${shape}</g>`)
      const grown = (scale * size * between(canvas.random, 0.92, 1.1)).toFixed(2)
      const turn = Math.round(canvas.random() * 360)
      canvas.add(
        `<use href="#${name}" transform="translate(${round(x)} ${round(y)}) rotate(${turn}) scale(${grown})"/>`,
      )
    }),
  )
}
