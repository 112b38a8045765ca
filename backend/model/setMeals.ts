import type { Dish } from './dishes'

export const setMeals: Dish[] = [
  ['一人食比萨餐', 89, '比萨、小食、饮料', { label: '热销', holds: ['pizza', 'snack', 'drink'] }],
  ['一人食意面餐', 59, '意面、汤、饮料', { memberPrice: 52, holds: ['pasta', 'soup', 'drink'] }],
  ['一人食饭食餐', 59, '饭食、小食、咖啡', { holds: ['rice', 'snack', 'coffee'] }],
  [
    '牛排单人餐',
    129,
    '牛排、汤、饮料、蒜香面包',
    { holds: ['steak', 'soup', 'drink'], always: ['蒜香面包'] },
  ],
  [
    '双人欢享餐',
    159,
    '比萨、意面、小食、饮料',
    { label: '热销', preset: 'recommended', holds: ['pizza', 'pasta', 'snack', 'snack', 'drink', 'drink'] },
  ],
  [
    '双人牛排餐',
    259,
    '牛排、沙拉、甜品、饮料',
    { holds: ['steak', 'steak', 'salad', 'dessert', 'drink', 'drink'] },
  ],
  [
    '闺蜜下午茶',
    98,
    '甜品、小食、咖啡',
    { label: '人气', holds: ['dessert', 'dessert', 'snack', 'coffee', 'coffee'] },
  ],
  [
    '三人分享餐',
    208,
    '比萨、意面、饭食、小食、饮料',
    { preset: 'default', holds: ['pizza', 'pasta', 'rice', 'snack', 'snack', 'drink', 'drink', 'drink'] },
  ],
  [
    '全家福四人餐',
    298,
    '比萨、意面、饭食、小食、沙拉、饮料',
    {
      holds: [
        'pizza',
        'pizza',
        'pasta',
        'rice',
        'snack',
        'snack',
        'salad',
        'drink',
        'drink',
        'drink',
        'drink',
      ],
    },
  ],
  ['看球夜宵桶', 139, '比萨、小食、饮料', { holds: ['pizza', 'snack', 'snack', 'snack', 'drink', 'drink'] }],
  ['比萨买一送一', 79, '两份招牌比萨任选', { label: '限时', holds: ['pizza', 'pizza'] }],
  [
    '六人聚会餐',
    428,
    '比萨、牛排、意面、小食、沙拉、甜品、饮料',
    {
      holds: [
        'pizza',
        'pizza',
        'pizza',
        'steak',
        'pasta',
        'pasta',
        'snack',
        'snack',
        'snack',
        'salad',
        'dessert',
        'drink',
      ],
    },
  ],
  [
    '解馋小食三件套',
    49,
    '黄金薯条、脆炸洋葱圈、盐酥鸡米花',
    { always: ['黄金薯条', '脆炸洋葱圈', '盐酥鸡米花'] },
  ],
  [
    '百味自选六件套',
    199,
    '比萨、主食、主菜、小食、甜品、饮品，每样二十选一',
    {
      rounds: [
        { name: '选择比萨', kinds: ['pizza'], count: 1 },
        { name: '选择主食', kinds: ['pasta', 'rice'], count: 1 },
        { name: '选择主菜', kinds: ['rice', 'steak'], count: 1 },
        { name: '选择小食', kinds: ['snack', 'soup'], count: 1 },
        { name: '选择甜品沙拉', kinds: ['dessert', 'salad', 'soup'], count: 1 },
        { name: '选择饮品', kinds: ['drink', 'coffee'], count: 1 },
      ],
    },
  ],
  [
    '小食甜品多件多折',
    45,
    '任选2件9折，4件8折，6件7.5折',
    {
      label: '人气',
      rounds: [{ name: '任选小食甜品', kinds: ['snack', 'dessert'], least: 2, count: 6, offered: 29 }],
      deal: {
        kind: 'byCount',
        levels: [
          { count: 2, discount: 90 },
          { count: 4, discount: 80 },
          { count: 6, discount: 75 },
        ],
      },
    },
  ],
  [
    '超级随心配',
    90.9,
    '2件9折，4件8折，满额加价购、送甜品',
    {
      label: '限时',
      rounds: [
        { name: '选择比萨', kinds: ['pizza'], least: 1, count: 2, offered: 9 },
        { name: '限购牛排', kinds: ['steak'], least: 0, count: 1, offered: 3, merger: 1 },
        { name: '意面', kinds: ['pasta'], least: 0, count: 3, offered: 6, merger: 1 },
        { name: '选择饮料', kinds: ['drink'], least: 0, count: 3, offered: 9, usual: 1 },
      ],
      deal: {
        kind: 'promotion',
        minCount: 2,
        maxCount: 6,
        levels: [
          { count: 2, discount: 90 },
          { count: 4, discount: 80 },
        ],
        addOn: { from: 100, price: 9.9, most: 2, dishes: ['黄金薯条', '奶油蘑菇汤', '脆炸洋葱圈'] },
        gifts: [
          { from: 150, dish: '葡式蛋挞' },
          { from: 240, dish: '提拉米苏' },
        ],
      },
    },
  ],
  [
    '满80元享85折',
    99.45,
    '意面、饭食、小食任选',
    {
      rounds: [
        { name: '选择主食', kinds: ['pasta', 'rice'], least: 0, count: 4, usual: 2 },
        { name: '选择小食', kinds: ['snack'], least: 0, count: 4, usual: 1 },
      ],
      deal: { kind: 'fromAmount', from: 80, discount: 85 },
    },
  ],
]
