import { toFen } from '@/common/base-core/number'
import type { DishKind } from './dishes'
import type { Choice, Menu, Product, Round } from './products'

/** What is only served at the table. */

const tableClass = { id: '116', name: '堂食限定' }
/** What goes with a dish of this class and is never ordered alone. */
const sauceClass = { id: '191', name: '蘸酱' }

export const isSauce = (product: Product) => product.classId === sauceClass.id

const levelOf = (id: string, name: string, ...options: [name: string, surcharge?: number][]): Choice => ({
  id,
  name,
  options: options.map(([option, surcharge = 0], place) => ({
    id: `${id}${place + 1}`,
    name: option,
    surcharge: toFen(surcharge),
  })),
})

function dish(
  place: number,
  kind: DishKind,
  name: string,
  price: number,
  contents: string,
  more: Partial<Product> = {},
): Product {
  const linkId = tableClass.id + String(place).padStart(2, '0')
  return {
    linkId,
    classId: tableClass.id,
    kind,
    name,
    contents,
    price: toFen(price),
    hotness: 0,
    picture: `/pictures/${kind}/${linkId}.svg`,
    choices: [],
    extras: [],
    rounds: [],
    ...more,
  }
}

const sauces = ['番茄酱', '蜂蜜芥末酱', '甜辣酱', '蒜香蛋黄酱'].map(
  (name, place): Product => ({
    ...dish(1, 'snack', name, 0, name),
    linkId: `${sauceClass.id}0${place + 1}`,
    classId: sauceClass.id,
    picture: `/pictures/topping/${sauceClass.id}0${place + 1}.svg`,
    hotness: name.includes('辣') ? 1 : 0,
  }),
)

const sauceRound = (count: number, offered = sauces): Round => ({
  id: '31',
  name: count === 1 ? '选择蘸酱' : `选择${count}款蘸酱`,
  count,
  least: count,
  usual: count,
  classId: sauceClass.id,
  dishes: offered.map(({ linkId }) => linkId),
  included: 0,
})

const pancake = [
  levelOf('portion', '份量', ['单人份'], ['分享份', 16]),
  levelOf('taste', '口味', ['原味'], ['抹茶', 3], ['可可', 3]),
  levelOf('topping', '浇头', ['枫糖浆'], ['鲜果', 6], ['冰淇淋球', 8]),
]

export const tableDishes: Product[] = [
  dish(1, 'dessert', '现烤舒芙蕾松饼', 36, '鸡蛋、牛奶、枫糖浆', { choices: pancake, label: '新品' }),
  dish(2, 'snack', '现炸鸡柳拼盘', 38, '鸡里脊、面包糠、香料', { rounds: [sauceRound(1)] }),
  dish(3, 'snack', '薯角双酱拼盘', 29, '带皮薯角、双酱', { rounds: [sauceRound(2, sauces.slice(0, 2))] }),
  dish(4, 'snack', '蒜香烤生蚝', 12, '生蚝、蒜蓉、芝士'),
  dish(5, 'dessert', '主厨试味甜点', 18, '主厨当日创作', { isTrial: true }),
  dish(6, 'steak', '会员限定战斧牛排', 268, '谷饲战斧牛排、时蔬、黑椒汁', {
    forMembers: true,
    label: '限时',
  }),
  dish(7, 'soup', '菌菇汤（小盅）', 15, '口蘑、香菇、奶油', { countsWith: `${tableClass.id}08` }),
  dish(8, 'soup', '菌菇汤（大盅）', 26, '口蘑、香菇、奶油', { countsWith: `${tableClass.id}07` }),
  dish(9, 'pizza', '现烤晚市比萨', 88, '当季时蔬、马苏里拉芝士、罗勒', {
    choices: [levelOf('size', '尺寸', ['9寸'], ['12寸', 30], ['16寸', 68])],
    optionHours: { size3: ['17:00', '21:30'] },
  }),
  dish(10, 'drink', '畅饮柠檬茶', 22, '柠檬、红茶，堂食可免费续杯', { isRefilled: true }),
]

/** Has run out where the tables are: one size of a dish, the others are there. */
export const soldOutSize = `${tableClass.id}01-portion2-taste2-topping1`

export const withTableDishes = ({ classes, products }: Menu): Menu => ({
  classes: [...classes.slice(0, 2), tableClass, ...classes.slice(2), sauceClass],
  products: [...products, ...tableDishes, ...sauces],
})

export const tableProducts = [...tableDishes, ...sauces]
