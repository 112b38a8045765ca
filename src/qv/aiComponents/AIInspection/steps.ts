import { createContext } from 'react'

/** A step's place in these lists is its number in the kitchen's records. */
const STEP_LIST = ['已下单', '制饼', '加料', '进炉', 'AI质检', '已完成']
const STEP_DESC = [
  '你的订单已飞奔去后厨，请耐心等待',
  '后厨正在热火朝天制饼ing，Torvanel坚持每一个比萨都现点现做',
  '用料精心挑选，成就Torva美味',
  '一整个火力充满，烤出缤纷口感',
  '见证美味的时刻到了！好的产品经得住检验',
  '餐品制作完成，快尽兴品尝吧~',
]

export const AI_STEP = 4
export const LAST_STEP = 5

const STEP_LIST_NO_SWITCH = STEP_LIST.with(AI_STEP, '')
const STEP_DESC_NO_SWITCH = STEP_DESC.with(AI_STEP, '')

/** How long a customer who is watching sees the inspection before its result takes its place. */
const aiDuration = 2000

export const AIInspectionContext = createContext({ stepList: STEP_LIST, stepDesc: STEP_DESC, aiDuration })

/** For stores whose inspection is switched off. */
export const AIInspectionContextNoSwitch = createContext({
  stepList: STEP_LIST_NO_SWITCH,
  stepDesc: STEP_DESC_NO_SWITCH,
  aiDuration,
})
