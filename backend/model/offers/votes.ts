/*
 * Runs votes in memory, with one ballot for each member in each vote. Casting and finishing a task
 * change the ballot and then answer with state, which can also be asked for alone. Votes left and
 * totals are never stored but counted from the ballots each time, so they cannot drift apart from
 * them.
 */
import type { VoteState } from '@/qv/vote/wire'
import type { Chain } from '../chain'
import type { Member } from '../members'
import { Refusal } from '../Refusal'

export interface Vote {
  id: string
  /** Everybody's votes before the backend began, by option. */
  options: Record<string, number>
  /** Each brings one more vote. */
  tasks: string[]
  /** How long there is voting, from the day on which the chain opened. */
  duration: number
}

interface Ballot {
  own: Record<string, number>
  doneTasks: string[]
  /** Numbers of the requests that have been counted. */
  counted: Set<string>
}

const emptyBallot = (): Ballot => ({ own: {}, doneTasks: [], counted: new Set() })

/** Each member has one vote, and one more for each task. */
export class Votes {
  /**
   * By vote id, then by the member object itself: a copy of a member would start with an empty
   * ballot.
   */
  private readonly ballots = new Map<string, Map<Member, Ballot>>()

  constructor(
    private readonly chain: Chain,
    private readonly votes: readonly Vote[],
  ) {}

  state(id: unknown, member?: Member): VoteState {
    const vote = this.find(id)
    // Reading stores nothing. Without a member or an earlier ballot an empty one stands in, which
    // leaves one vote.
    const ballot = (member && this.ballots.get(vote.id)?.get(member)) ?? emptyBallot()
    const { own, doneTasks, counted } = ballot
    const common = { own, doneTasks, counted: [...counted], remainVoteCount: this.remaining(ballot) }
    // Totals go out only once the vote is over; until then a member sees just their own votes.
    return this.isOver(vote)
      ? { ...common, stage: 'result', total: this.totalOf(vote) }
      : { ...common, stage: 'voting' }
  }

  cast(id: unknown, member: Member, optionId: unknown, requestId: unknown): VoteState {
    const vote = this.find(id)
    const ballot = this.ballotOf(vote, member)
    // A request that was counted before skips every check and gets the present state, even after
    // the end or with no votes left.
    if (!ballot.counted.has(String(requestId))) {
      if (this.isOver(vote)) throw new Refusal('6208101', '投票已经结束，来看看结果吧')
      if (typeof optionId !== 'string' || !Object.hasOwn(vote.options, optionId))
        throw new Refusal('6208102', '没有这个选项，请重新选择')
      if (this.remaining(ballot) === 0) throw new Refusal('6208103', '票数用完啦')
      ballot.own[optionId] = (ballot.own[optionId] ?? 0) + 1
      // Noted only after the vote has counted, so a refused request can come again under the same
      // number.
      ballot.counted.add(String(requestId))
    }
    return this.state(id, member)
  }

  finishTask(id: unknown, member: Member, taskId: unknown): VoteState {
    const vote = this.find(id)
    if (this.isOver(vote)) throw new Refusal('6208101', '投票已经结束，来看看结果吧')
    const task = vote.tasks.find((each) => each === taskId)
    if (!task) throw new Refusal('6208104', '这个任务已经下线了')
    const { doneTasks } = this.ballotOf(vote, member)
    // This is the ballot's own array, so the push is kept. A task done twice still brings one
    // vote.
    if (!doneTasks.includes(task)) doneTasks.push(task)
    return this.state(id, member)
  }

  private find(id: unknown): Vote {
    const vote = this.votes.find((each) => each.id === id)
    if (!vote) throw new Refusal('6208100', '活动已经结束了')
    return vote
  }

  /**
   * The end itself no longer belongs to the voting time.
   */
  private isOver = ({ duration }: Vote) => this.chain.now() >= this.chain.openedAt + duration

  /**
   * With two tasks done and two votes cast, 1 + 2 - 2 leaves one.
   */
  private remaining = ({ own, doneTasks }: Ballot) =>
    1 + doneTasks.length - Object.values(own).reduce((sum, count) => sum + count, 0)

  private ballotOf(vote: Vote, member: Member): Ballot {
    const ballots = this.ballots.get(vote.id) ?? new Map<Member, Ballot>()
    this.ballots.set(vote.id, ballots)
    const ballot = ballots.get(member) ?? emptyBallot()
    ballots.set(member, ballot)
    return ballot
  }

  /**
   * Starts from the earlier count of each option: 120 from before and ballots with 2 and 1 make
   * 123. The vote's own options stay unchanged.
   */
  private totalOf(vote: Vote): Record<string, number> {
    const ballots = [...(this.ballots.get(vote.id)?.values() ?? [])]
    return Object.fromEntries(
      Object.entries(vote.options).map(([option, earlier]) => [
        option,
        ballots.reduce((sum, { own }) => sum + (own[option] ?? 0), earlier),
      ]),
    )
  }
}
