import type { ActivityInfo, BeginEndConfig } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'

export interface VoteOption {
  id: string
  name: string
  image: string
  /** The picture of the button that votes for it. */
  button: string
}

export interface VoteTask {
  id: string
  /** A page to look at, or the campaign's card to send. */
  kind: 'visit' | 'share'
  name: string
  /** The card on which the task stands. */
  background: string
  btnText: string
  tip?: string
  link?: JumpLink
}

/** A picture that leads on, with its words. */
export interface PictureBlockConfig {
  title?: string
  subTitle?: string
  jumpLink?: JumpLink
}

/** The file of a vote. */
export interface VoteActivity extends ActivityInfo, BeginEndConfig {
  title?: string
  ground?: string
  groundColour?: string
  banner?: string
  /** "1": the rules lie behind a link, "2": they are a text. */
  ruleType?: string
  ruleLink?: JumpLink
  ruleText?: string
  options?: VoteOption[]
  versusImage?: string
  /** The ground of the result's bar. */
  resultBar?: string
  taskBlock?: { title?: string; subTitle?: string; tasks: VoteTask[] }
  votingStage?: PictureBlockConfig & { strategyImg?: string }
  resultStage?: PictureBlockConfig & { resultImg?: string }
  /** Plays over the page when a vote has been counted. */
  lottieUrl?: string
  shareTitle?: string
  shareDesc?: string
  shareImg?: string
}

export interface VoteState {
  stage: 'voting' | 'result'
  remainVoteCount: number
  /** The member's own votes, by option. */
  own: Record<string, number>
  /** Everybody's, once the result is out. */
  total?: Record<string, number>
  /** The tasks that have brought their vote. */
  doneTasks: string[]
  /** The numbers of the taps that are among the member's votes. */
  counted: string[]
}
