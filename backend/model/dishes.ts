/** What a picture of a dish shows. */
export type DishKind =
  | 'pizza'
  | 'halves'
  | 'pasta'
  | 'rice'
  | 'steak'
  | 'snack'
  | 'soup'
  | 'salad'
  | 'dessert'
  | 'drink'
  | 'coffee'
  | 'breakfast'
  | 'meal'

/** From so many dishes on, this percentage is paid. */
export interface Level {
  count: number
  discount: number
}

/** A set meal without a price of its own: it costs what its dishes cost, less a discount. Amounts are yuan. */
export type Deal =
  /** Exactly as many dishes as one of the levels asks. */
  | { kind: 'byCount'; levels: Level[] }
  /** Every dish is reduced, and together they have to reach an amount. */
  | { kind: 'fromAmount'; from: number; discount: number }
  /** Levels, and from certain amounts on add-ons and gifts. */
  | {
      kind: 'promotion'
      minCount: number
      maxCount: number
      levels: Level[]
      addOn: { from: number; price: number; most: number; dishes: string[] }
      gifts: { from: number; dish: string }[]
    }

export interface RoundPlan {
  name?: string
  /** The first kind sets the price that is included. */
  kinds: DishKind[]
  /** The most that may be chosen, and the least where that is another number. */
  count: number
  least?: number
  /** How many go in when nobody chooses, where that is more than the least. */
  usual?: number
  /** How many dishes there are to choose from; twenty at most unless it says. */
  offered?: number
  /** Two rounds with the same number are shown as one. */
  merger?: number
}

interface DishDetails {
  /** In yuan, while the dish is reduced. */
  formerPrice?: number
  label?: '新品' | '热销' | '人气' | '限时'
  /** From 1, a little hot, to 3. */
  hotness?: number
  /** For the class that mixes dishes of several kinds. */
  kind?: DishKind
  /** What is chosen for it: kinds of dishes, each as often as it may be chosen. */
  holds?: DishKind[]
  /** What is chosen for it, where a round needs more words than `holds` has. */
  rounds?: RoundPlan[]
  /** Dishes, by name, that a set meal always comes with. */
  always?: string[]
  /** The set meal opens filled. */
  preset?: 'default' | 'recommended'
  deal?: Deal
  /** In yuan, for holders of the membership card. */
  memberPrice?: number
  /** The sizes it comes in, with their surcharges in yuan. */
  portions?: [name: string, surcharge?: number][]
}

/** Name, price in yuan, what is in it. The pictures are drawn from what is in it. */
export type Dish = [name: string, price: number, contents: string, details?: DishDetails]

export const seasonal: Dish[] = [
  ['黑松露野菌比萨', 99, '黑松露、口蘑、香菇、马苏里拉芝士、芝麻菜', { kind: 'pizza', label: '新品' }],
  ['金枕榴莲比萨', 109, '金枕榴莲果肉、双重芝士', { kind: 'pizza', label: '新品', formerPrice: 129 }],
  ['蟹肉奶油意面', 69, '雪蟹肉、奶油、玉米、欧芹', { kind: 'pasta', label: '新品' }],
  ['樱桃鸭胸烩饭', 62, '香煎鸭胸、樱桃番茄、蘑菇、帕玛森芝士', { kind: 'rice' }],
  ['三文鱼牛油果沙拉', 49, '烟熏三文鱼、牛油果、生菜、小番茄', { kind: 'salad', label: '限时' }],
  ['栗子蒙布朗', 32, '栗子奶油、海绵蛋糕', { kind: 'dessert', label: '新品' }],
  ['杨枝甘露', 29, '芒果、西柚、椰奶', { kind: 'drink', label: '人气' }],
  ['桂花拿铁', 28, '桂花、牛奶、浓缩咖啡', { kind: 'coffee' }],
]

export const halfAndHalf: Dish[] = [
  ['随心双拼比萨', 89, '两种口味，各占一半', { label: '热销' }],
  ['海陆双拼比萨', 99, '一半虾仁、鱿鱼，一半牛肉、香肠'],
  ['芝心双拼比萨', 105, '两种口味，芝心饼边', { formerPrice: 119 }],
  ['家庭大双拼', 139, '两种口味，加大饼底'],
]

export const pizzas: Dish[] = [
  ['海陆至尊比萨', 92, '虾仁、牛肉粒、意式香肠、青椒、洋葱、黑橄榄、马苏里拉芝士', { label: '热销' }],
  ['萨拉米香肠比萨', 79, '意式萨拉米香肠、马苏里拉芝士', { label: '人气' }],
  ['夏威夷风光比萨', 75, '菠萝、火腿、芝士'],
  ['玛格丽特比萨', 69, '番茄、罗勒、水牛芝士'],
  ['照烧鸡肉比萨', 79, '照烧鸡肉、玉米、洋葱、海苔、马苏里拉芝士'],
  ['黑椒牛柳比萨', 88, '黑椒牛肉、彩椒、洋葱、马苏里拉芝士', { hotness: 1, memberPrice: 69 }],
  ['奥尔良风味鸡比萨', 82, '烤鸡肉、菠萝、青椒、马苏里拉芝士', { label: '热销' }],
  ['四重芝士比萨', 86, '马苏里拉、切达、帕玛森、蓝纹芝士、蜂蜜'],
  ['田园蔬菜比萨', 68, '西兰花、玉米、番茄、蘑菇、彩椒、马苏里拉芝士'],
  ['培根蘑菇比萨', 78, '培根、口蘑、洋葱、芝士'],
  ['鲜虾凤梨比萨', 95, '虾仁、菠萝、彩椒、马苏里拉芝士', { formerPrice: 108 }],
  ['川香辣鸡比萨', 79, '辣子鸡肉、小米辣椒、青椒、马苏里拉芝士', { hotness: 3 }],
  ['墨西哥辣牛肉比萨', 85, '牛肉、辣椒、玉米、番茄、马苏里拉芝士', { hotness: 2 }],
  ['金枪鱼玉米比萨', 76, '金枪鱼、玉米、洋葱、马苏里拉芝士'],
  ['土豆培根比萨', 74, '土豆、培根、欧芹、芝士'],
  ['海鲜总汇比萨', 105, '虾仁、鱿鱼、蟹肉、青椒、马苏里拉芝士'],
  ['菠菜火腿比萨', 72, '菠菜、火腿、鸡蛋、马苏里拉芝士'],
  ['双层肉酱比萨', 83, '牛肉酱、意式香肠、洋葱、芝士'],
  ['烤鸭葱香比萨', 92, '烤鸭肉、香葱、黄瓜、马苏里拉芝士'],
  ['蒜香芝士薄饼', 52, '蒜蓉、芝士、欧芹'],
]

export const pastas: Dish[] = [
  ['经典番茄肉酱意面', 42, '番茄、牛肉酱、帕玛森芝士、罗勒', { label: '热销' }],
  ['奶油培根意面', 46, '奶油、培根、蘑菇、蛋黄'],
  ['黑椒牛柳意面', 52, '黑椒牛肉、彩椒、洋葱', { hotness: 1 }],
  ['蒜香橄榄油虾仁意面', 56, '虾仁、蒜片、辣椒、欧芹', { hotness: 1 }],
  ['青酱鸡肉意面', 48, '罗勒青酱、鸡肉、松子'],
  ['海鲜番茄意面', 62, '番茄、虾仁、鱿鱼、青口贝', { label: '人气' }],
  ['墨鱼汁海鲜意面', 65, '墨鱼汁、虾仁、鱿鱼', { memberPrice: 52 }],
  ['明太子奶油意面', 58, '明太子、奶油、海苔'],
  ['芝士焗千层面', 52, '番茄、牛肉酱、双重芝士'],
  ['蘑菇奶油笔管面', 44, '奶油、口蘑、菠菜'],
  ['川味担担意面', 45, '肉末、辣椒、花生、青菜', { hotness: 2 }],
  ['番茄茄子意面', 39, '番茄、茄子、罗勒'],
  ['三文鱼奶油意面', 64, '三文鱼、奶油、西兰花'],
  ['香肠番茄意面', 45, '意式香肠、番茄、玉米'],
]

export const rices: Dish[] = [
  ['芝士焗海鲜饭', 52, '虾仁、鱿鱼、双重芝士', { label: '热销' }],
  ['黑椒牛肉石锅饭', 48, '黑椒牛肉、玉米、鸡蛋', { hotness: 1 }],
  ['咖喱鸡肉饭', 42, '咖喱、鸡肉、土豆、胡萝卜'],
  ['番茄牛腩饭', 49, '番茄、牛肉、西兰花'],
  ['照烧鸡腿饭', 43, '照烧鸡肉、西兰花、海苔'],
  ['菠萝虾仁炒饭', 45, '虾仁、菠萝、青豆', { label: '人气' }],
  ['培根蛋炒饭', 36, '培根、鸡蛋、玉米、青豆'],
  ['奶油蘑菇烩饭', 44, '奶油、口蘑、帕玛森芝士'],
  ['鳗鱼石锅饭', 62, '蒲烧鳗鱼、鸡蛋、海苔'],
  ['肉酱焗饭', 43, '番茄、牛肉酱、芝士'],
  ['泡菜五花肉炒饭', 44, '五花肉、泡菜、鸡蛋', { hotness: 2 }],
  ['田园时蔬饭', 35, '西兰花、胡萝卜、玉米、蘑菇'],
]

export const steaks: Dish[] = [
  ['西冷牛排', 108, '西冷牛排、土豆、西兰花、黑椒汁', { label: '热销' }],
  ['菲力牛排', 138, '菲力牛排、芦笋、小番茄、红酒汁'],
  ['肉眼牛排', 128, '肉眼牛排、土豆、玉米、黑椒汁', { formerPrice: 148 }],
  ['战斧猪排', 98, '猪排、苹果、西兰花'],
  ['香煎三文鱼', 96, '三文鱼、芦笋、柠檬'],
  ['迷迭香烤鸡腿', 58, '烤鸡肉、土豆、小番茄'],
  ['蜜汁猪肋排', 88, '蜜汁肋排、玉米、土豆', { label: '人气' }],
  ['黑椒牛仔骨', 92, '牛肉、彩椒、洋葱', { hotness: 1 }],
]

export const snacks: Dish[] = [
  ['奥尔良风味烤翅', 32, '烤鸡翅、柠檬', { label: '热销' }],
  ['香辣鸡翅', 30, '炸鸡翅、辣椒', { hotness: 2 }],
  ['黄金薯条', 16, '薯条、番茄酱'],
  ['芝士薯条', 24, '薯条、芝士、培根'],
  ['脆炸洋葱圈', 19, '洋葱圈、番茄酱'],
  ['黄金鱿鱼圈', 29, '鱿鱼圈、柠檬', { label: '人气' }],
  ['盐酥鸡米花', 25, '鸡米花、番茄酱'],
  ['芝士焗土豆泥', 22, '土豆、芝士、培根'],
  ['蒜香面包', 15, '面包、蒜蓉、欧芹'],
  ['凤尾虾', 35, '炸虾、柠檬', { memberPrice: 25.9 }],
  ['芝士条', 26, '芝士条、番茄酱'],
  ['香煎饺子', 22, '饺子、香葱'],
  ['墨西哥鸡肉卷', 28, '鸡肉卷、生菜、番茄', { hotness: 1 }],
  ['培根芦笋卷', 32, '培根、芦笋'],
  ['小食拼盘', 58, '烤鸡翅、薯条、洋葱圈、炸虾', { formerPrice: 72 }],
  ['烤蘑菇', 24, '口蘑、芝士、欧芹'],
  ['黄金鸡块', 18, '鸡米花、番茄酱', { portions: [['5块'], ['9块', 11], ['20块', 38]] }],
]

export const soups: Dish[] = [
  ['奶油蘑菇汤', 19, '奶油、口蘑、面包丁', { label: '热销' }],
  ['罗宋汤', 22, '番茄、牛肉、土豆'],
  ['南瓜浓汤', 18, '南瓜、奶油'],
  ['玉米浓汤', 16, '玉米、奶油、面包丁'],
  ['海鲜周打汤', 28, '虾仁、鱿鱼、土豆、奶油'],
  ['番茄罗勒汤', 17, '番茄、罗勒'],
  ['酥皮洋葱汤', 26, '洋葱、芝士、面包丁'],
]

export const salads: Dish[] = [
  ['凯撒沙拉', 32, '生菜、培根、面包丁、帕玛森芝士', { label: '热销' }],
  ['缤纷水果沙拉', 29, '草莓、芒果、蓝莓、猕猴桃'],
  ['鲜虾牛油果沙拉', 42, '虾仁、牛油果、生菜、玉米'],
  ['金枪鱼沙拉', 35, '金枪鱼、鸡蛋、生菜、小番茄'],
  ['烤鸡胸藜麦沙拉', 38, '鸡肉、玉米、生菜、小番茄'],
  ['土豆鸡蛋沙拉', 24, '土豆、鸡蛋、胡萝卜、生菜'],
  ['番茄芝士沙拉', 33, '番茄、水牛芝士、罗勒'],
]

export const desserts: Dish[] = [
  ['提拉米苏', 32, '提拉米苏蛋糕、可可', { label: '热销' }],
  ['熔岩巧克力蛋糕', 35, '巧克力蛋糕、草莓'],
  ['纽约芝士蛋糕', 33, '芝士蛋糕、蓝莓'],
  ['草莓奶油蛋糕', 34, '草莓、奶油蛋糕', { label: '人气' }],
  ['抹茶千层', 36, '抹茶蛋糕、奶油'],
  ['芒果布丁', 22, '芒果、布丁'],
  ['焦糖布丁', 20, '焦糖、布丁'],
  ['香草冰淇淋', 16, '香草冰淇淋、薄荷'],
  ['草莓圣代', 19, '草莓、冰淇淋'],
  ['巧克力圣代', 19, '巧克力、冰淇淋'],
  ['抹茶红豆圣代', 21, '抹茶、红豆、冰淇淋'],
  ['葡式蛋挞', 18, '蛋挞'],
]

export const drinks: Dish[] = [
  ['鲜柠檬红茶', 16, '红茶、柠檬', { label: '热销' }],
  ['百香果气泡水', 22, '百香果、苏打水、薄荷'],
  ['芒果冰沙', 26, '芒果、冰沙'],
  ['草莓奶昔', 27, '草莓、牛奶', { label: '人气' }],
  ['满杯鲜橙', 25, '橙子、红茶'],
  ['西瓜汁', 22, '西瓜'],
  ['蜜桃乌龙茶', 23, '蜜桃、乌龙茶'],
  ['青柠薄荷苏打', 21, '青柠、薄荷、苏打水'],
  ['可乐', 11, '可乐、冰块'],
  ['珍珠奶茶', 20, '奶茶、珍珠'],
  ['葡萄冰茶', 24, '葡萄、绿茶'],
  ['热牛奶', 14, '牛奶'],
]

export const coffees: Dish[] = [
  ['美式咖啡', 18, '浓缩咖啡'],
  ['拿铁', 24, '浓缩咖啡、牛奶', { label: '热销' }],
  ['卡布奇诺', 24, '浓缩咖啡、奶泡、可可'],
  ['焦糖玛奇朵', 28, '浓缩咖啡、牛奶、焦糖'],
  ['摩卡', 28, '浓缩咖啡、牛奶、巧克力'],
  ['生椰拿铁', 26, '浓缩咖啡、椰奶', { label: '人气' }],
  ['抹茶拿铁', 27, '抹茶、牛奶'],
  ['澳白', 25, '浓缩咖啡、牛奶'],
]

export const kidsMeals: Dish[] = [
  ['小小厨师比萨餐', 79, '比萨、薯条、牛奶', { holds: ['pizza', 'snack', 'drink'] }],
  ['小熊意面餐', 56, '意面、小食、饮料', { holds: ['pasta', 'snack', 'drink'] }],
  ['小厨神饭食餐', 55, '饭食、小食、饮料', { holds: ['rice', 'snack', 'drink'] }],
  ['小公主下午茶', 39, '甜品、饮料', { holds: ['dessert', 'drink'] }],
]

export const breakfasts: Dish[] = [
  ['元气早餐盘', 32, '煎蛋、香肠、培根、吐司', { label: '热销' }],
  ['火腿芝士吐司', 18, '吐司、火腿、芝士、煎蛋'],
  ['牛油果煎蛋吐司', 28, '吐司、牛油果、煎蛋'],
  ['香肠松饼', 25, '松饼、香肠、蜂蜜'],
  ['蓝莓松饼', 24, '松饼、蓝莓、奶油'],
  ['培根蛋堡', 16, '烤面包、培根、煎蛋、生菜'],
]
