import { isIOS } from '@/common/base-core/metrics'
import { AdhocService } from './AdhocService'

/** The experiment in which ordering for oneself skips the store page. */
export const experiment: {
  /** "Y" runs it; any other text only reports its figures. */
  preorderABSwitch?: string
  /** The customer is among those who skip the page. */
  revampingStore?: boolean
} = {}

/** Fails while the experiment is off. A customer whose group cannot be read sees the page. */
async function initABTest(): Promise<boolean> {
  experiment.revampingStore = false
  if (experiment.preorderABSwitch !== 'Y') return Promise.reject()
  console.log('initABTest 初始化=====rn=================')
  const read = isIOS ? AdhocService.getFlag : AdhocService.getNumberFlag
  const group = await new Promise<unknown>((resolve) => read('NewStorePage', 0, resolve, () => resolve(0)))
  console.log(`自助点餐跳过选店页AB测试方案(实验组/对照组=1/0):${group}`)
  experiment.revampingStore = group === 1 || group === '1'
  return experiment.revampingStore
}

function uploadABData(key: string, num: number) {
  if (!experiment.preorderABSwitch) return
  console.log(`数据指标上报=================key:${key},num:${num}`)
  AdhocService.track(key, num)
}

export const abhocHelper = { initABTest, uploadABData }
