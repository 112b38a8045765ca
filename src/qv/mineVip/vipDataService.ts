import './config'
import { requestRegistry } from '@/common/auth/requestRegistry'
import type { AccumulationPage, HomeBenefits, LevelRecord, PrimeInfo } from './wire'

/** What each question is answered with. */
interface Answers {
  queryBenefitForHomePage: HomeBenefits
  queryUserLevelForApp: LevelRecord
  getLevel: LevelRecord
  getVipInfo: LevelRecord
  getCardNum: { totalCount?: number }
  getMyPrimeTree: PrimeInfo
  queryAccumulation: AccumulationPage
}

interface Question<Key extends keyof Answers> {
  key: Key
  params: { token: string } & Record<string, unknown>
  /** Whether the customer waits behind a mask; the question's own setting if nothing is said. */
  isLoading?: boolean
}

/** The member's data. The pages say themselves what a failure means for them. */
export const vipDataService = {
  getData: <Key extends keyof Answers>({ key, params, isLoading }: Question<Key>) =>
    requestRegistry.getData<Answers[Key]>(key, params, isLoading, true),

  /** The same for what a page can do without: nothing instead of a failure. */
  find: <Key extends keyof Answers>(question: Question<Key>) =>
    vipDataService.getData(question).catch((error) => void console.warn(question.key, error)),
}
