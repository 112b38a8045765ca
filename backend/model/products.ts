import { toFen } from '@/common/base-core/number'
import type { Deal, Dish, DishKind, RoundPlan } from './dishes'
import * as dishes from './dishes'
import { setMeals } from './setMeals'

/** One decision about a dish, such as its size; the first option is the usual one. */
export interface Choice {
  id: string
  name: string
  /** Surcharges in fen. */
  options: { id: string; name: string; surcharge: number }[]
}

export interface Extra {
  linkId: string
  name: string
  /** Fen, for each unit that the recipe does not hold. */
  price: number
  /** Units that the recipe holds; they can be taken off. */
  usual?: number
}

/** What fills a place of a set meal, or a half of a pizza. */
export interface Round {
  id: string
  name: string
  /** The most that may be chosen, the least, and how many go in when nobody chooses. */
  count: number
  least: number
  usual: number
  /** The class that most of its dishes come from. */
  classId: string
  /** By link id. */
  dishes: string[]
  /** Two rounds with the same number are shown as one. */
  merger?: number
  /** Fen; a dish that costs more is charged the difference. */
  included: number
}

interface MenuClass {
  id: string
  name: string
  /** Sold only in this part of the day. */
  dayPart?: string
}

export interface Product {
  linkId: string
  classId: string
  kind: DishKind
  name: string
  /** What is in it. */
  contents: string
  /** Fen, made the usual way. */
  price: number
  /** Fen, while the product is reduced. */
  formerPrice?: number
  label?: string
  hotness: number
  /** Path of its picture. */
  picture: string
  choices: Choice[]
  extras: Extra[]
  rounds: Round[]
  /** Fen, made the usual way, for holders of the membership card. */
  memberPrice?: number
  /** The set meal opens filled. */
  preset?: 'default' | 'recommended'
  deal?: Deal
  /** At the table: a trial that the diners agree to, a dish for members alone, one that is filled up again. */
  isTrial?: boolean
  forMembers?: boolean
  isRefilled?: boolean
  /** The other size of the same dish, which the menu lists as a product of its own. */
  countsWith?: string
  /** Options that are sold only at some time of the day, by their id. */
  optionHours?: Record<string, [from: string, to: string] | undefined>
}

export interface Menu {
  classes: MenuClass[]
  products: Product[]
}

const choice = (id: string, name: string, options: [name: string, surcharge?: number][]): Choice => ({
  id,
  name,
  options: options.map(([option, surcharge = 0], index) => ({
    id: `${id}${index + 1}`,
    name: option,
    surcharge: toFen(surcharge),
  })),
})

const extras = (...items: [linkId: string, name: string, price: number][]): Extra[] =>
  items.map(([linkId, name, price]) => ({ linkId, name, price: toFen(price) }))

const size = choice('size', '尺寸', [['9寸'], ['12寸', 35]])
const crust = choice('crust', '饼底', [['手拍'], ['薄脆'], ['芝心', 12]])
const cup = choice('cup', '杯型', [['中杯'], ['大杯', 4]])
const warmth = choice('warmth', '温度', [['正常冰'], ['少冰'], ['去冰'], ['热']])
/** With the same ids. */
const hotFirst = { ...warmth, options: [warmth.options[3], ...warmth.options.slice(0, 3)] }
const toppings = extras(
  ['9001', '芝士', 8],
  ['9002', '虾仁', 12],
  ['9003', '培根', 9],
  ['9004', '菠萝', 5],
  ['9005', '蘑菇', 5],
)
const onTop = extras(['9011', '芝士碎', 5], ['9012', '煎蛋', 4])

/** How a kind of dish can be had. */
const ways: Partial<Record<DishKind, { choices?: Choice[]; extras?: Extra[] }>> = {
  pizza: { choices: [crust, size], extras: toppings },
  halves: { choices: [crust, size], extras: toppings },
  pasta: { extras: onTop },
  rice: { extras: onTop },
  steak: {
    choices: [
      choice('doneness', '熟度', [['七分熟'], ['五分熟'], ['三分熟'], ['全熟']]),
      choice('sauce', '酱汁', [['黑椒汁'], ['蘑菇汁'], ['红酒汁']]),
    ],
  },
  drink: { choices: [warmth, choice('sugar', '甜度', [['标准'], ['半糖'], ['无糖']])] },
  coffee: { choices: [cup, warmth], extras: extras(['9021', '一份浓缩', 4], ['9022', '换燕麦奶', 3]) },
}

/** The classes of the menu and the kind of dish in each; only the first mixes them. */
const plans: (MenuClass & { kind?: DishKind; dishes: Dish[] })[] = [
  { id: '101', name: '当季新品', dishes: dishes.seasonal },
  { id: '102', name: '超值套餐', kind: 'meal', dishes: setMeals },
  { id: '103', name: '双拼比萨', kind: 'halves', dishes: dishes.halfAndHalf },
  { id: '104', name: '招牌比萨', kind: 'pizza', dishes: dishes.pizzas },
  { id: '105', name: '意面', kind: 'pasta', dishes: dishes.pastas },
  { id: '106', name: '饭食', kind: 'rice', dishes: dishes.rices },
  { id: '107', name: '牛排主菜', kind: 'steak', dishes: dishes.steaks },
  { id: '108', name: '小食', kind: 'snack', dishes: dishes.snacks },
  { id: '109', name: '汤', kind: 'soup', dishes: dishes.soups },
  { id: '110', name: '沙拉', kind: 'salad', dishes: dishes.salads },
  { id: '111', name: '甜品', kind: 'dessert', dishes: dishes.desserts },
  { id: '112', name: '饮料', kind: 'drink', dishes: dishes.drinks },
  { id: '113', name: '咖啡', kind: 'coffee', dishes: dishes.coffees },
  { id: '114', name: '儿童餐', kind: 'meal', dishes: dishes.kidsMeals },
  { id: '115', name: '早餐', kind: 'breakfast', dishes: dishes.breakfasts, dayPart: '早餐' },
]

const linkIdOf = (classId: string, index: number) => `${classId}${String(index + 1).padStart(2, '0')}`

const listed = plans.flatMap(({ id, kind, dishes }) =>
  dishes.map(([name, price], index) => ({
    linkId: linkIdOf(id, index),
    classId: id,
    kind,
    name,
    price: toFen(price),
  })),
)

/** The link id of the dish with this name. */
export const dishNamed = (name: string) => listed.find((dish) => dish.name === name)!.linkId

/** Yuan up to which a dish costs nothing more in a set meal. */
const included: Partial<Record<DishKind, number>> = {
  pizza: 79,
  pasta: 46,
  rice: 45,
  steak: 108,
  snack: 25,
  soup: 19,
  salad: 33,
  dessert: 32,
  drink: 22,
  coffee: 24,
}

function roundsOf({ holds = [], rounds, always = [] }: NonNullable<Dish[3]>): Round[] {
  const fixed = always.map((name) => {
    const { linkId, classId, price } = listed.find((dish) => dish.name === name)!
    return { name, count: 1, least: 1, usual: 1, classId, dishes: [linkId], included: price }
  })
  const planned: RoundPlan[] =
    rounds ??
    [...new Set(holds)].map((kind) => ({
      kinds: [kind],
      count: holds.filter((held) => held === kind).length,
    }))
  const open = planned.map(({ name, kinds, count, least = count, usual = least, offered = 20, merger }) => {
    const main = plans.find((plan) => plan.kind === kinds[0])!
    const dishes = kinds.flatMap((kind) => listed.filter((dish) => dish.kind === kind)).slice(0, offered)
    return {
      name: name ?? `选择${main.name}`,
      count,
      least,
      usual,
      merger,
      classId: main.id,
      dishes: dishes.map(({ linkId }) => linkId),
      included: toFen(included[kinds[0]]!),
    }
  })
  return [...open, ...fixed].map((round, index) => ({ id: String(index + 1), ...round }))
}

const ingredientsOf = (contents: string) => contents.split('、')

/** All that lies on any pizza: its place here is its number. */
const ingredients = [
  ...new Set(
    plans.flatMap(({ kind, dishes }) =>
      dishes.flatMap(([, , contents, details]) =>
        (details?.kind ?? kind) === 'pizza' ? ingredientsOf(contents) : [],
      ),
    ),
  ),
]

/** What lies on a pizza can be taken off or doubled. */
const recipeOf = (contents: string): Extra[] =>
  ingredientsOf(contents).map((name) => ({
    linkId: String(9101 + ingredients.indexOf(name)),
    name,
    price: toFen(6),
    usual: 1,
  }))

function extrasOf(kind: DishKind, contents: string): Extra[] {
  const recipe = kind === 'pizza' ? recipeOf(contents) : []
  const further = (ways[kind]?.extras ?? []).filter(({ name }) => !recipe.some((held) => held.name === name))
  return [...further, ...recipe]
}

function productOf(
  [name, price, contents, details = {}]: Dish,
  classId: string,
  linkId: string,
  kind: DishKind,
): Product {
  const rounds = roundsOf(kind === 'halves' ? { holds: ['pizza', 'pizza'] } : details)
  const boughtSingly = rounds.reduce((sum, round) => sum + round.included * round.usual, 0)
  return {
    linkId,
    classId,
    kind,
    name,
    contents,
    price: toFen(price),
    formerPrice: kind === 'meal' ? boughtSingly : details.formerPrice && toFen(details.formerPrice),
    memberPrice: details.memberPrice && toFen(details.memberPrice),
    label: details.label,
    hotness: details.hotness ?? 0,
    picture: `/pictures/${kind}/${linkId}.svg`,
    choices: details.portions
      ? [choice('portion', '份量', details.portions)]
      : (ways[kind]?.choices ?? []).map((each) =>
          each === warmth && name.startsWith('热') ? hotFirst : each,
        ),
    extras: extrasOf(kind, contents),
    rounds,
    preset: details.preset,
    deal: details.deal,
  }
}

export const standardMenu: Menu = {
  classes: plans.map(({ id, name, dayPart }) => ({ id, name, dayPart })),
  products: plans.flatMap(({ id, kind, dishes }) =>
    dishes.map((dish, index) => productOf(dish, id, linkIdOf(id, index), dish[3]?.kind ?? kind!)),
  ),
}

/** The path of the picture of the dish with this name. */
export const pictureOf = (name: string) =>
  standardMenu.products.find((product) => product.name === name)!.picture

const styles = ['', '经典', '香浓', '蒜香', '黑椒', '蜜汁', '田园']

/** A thousand products, for measuring: the standard menu in one style after the other. */
export const largeMenu: Menu = {
  classes: standardMenu.classes,
  products: Array.from({ length: 1000 }, (_, index) => {
    const round = Math.floor(index / standardMenu.products.length)
    const product = standardMenu.products[index % standardMenu.products.length]
    return round === 0
      ? product
      : { ...product, linkId: `${product.linkId}${round}`, name: styles[round] + product.name }
  }),
}
