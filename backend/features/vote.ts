/*
 * Sets up a two-sided vote: an API over the votes, a painter, and JSON files that describe the
 * campaign pages. Counts, tasks and durations come from the votes, while texts, pictures and links
 * come from the files. The two sides meet in their ids: vote and voteResult name both a vote and a
 * file, and the options and tasks carry the same ids in both. voteSoon has a file but no vote, as
 * it has not begun.
 */
import { day } from '@/common/base-core/utilities/durations'
import type { VoteActivity } from '@/qv/vote/wire'
import { voteApi } from '../api/vote'
import type { Feature } from '../feature'
import { farAhead, longAgo } from '../model/campaignDays'
import type { Vote } from '../model/offers/votes'
import { posterOf } from '../pictures/campaigns'
import { drawVote } from '../pictures/vote'

const menu = { appJumpPath: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery' }

/**
 * Salty leads with 12,871 of 23,353 votes, about 55 percent. The result stage below names salty as
 * the winner in fixed text, so these counts must keep it ahead. Both votes are spread from here
 * and share the same options object and tasks array.
 */
const terms = { options: { sweet: 10_482, salty: 12_871 }, tasks: ['menu', 'share'] }
/**
 * The two differ only in id and duration: three days against none.
 */
const votes: Vote[] = [
  { id: 'vote', ...terms, duration: 3 * day },
  { id: 'voteResult', ...terms, duration: 0 },
]

/**
 * Starts at the root without an origin, unlike poster below. The wishes are percent-encoded into
 * the query, so Chinese text can be passed as it is; without wishes the address ends in a bare
 * question mark.
 */
const picture = (id: string, wishes: Record<string, string> = {}) =>
  `/pictures/vote/${id}.svg?${new URLSearchParams(wishes)}`

const vote: Feature = {
  apis: (chain) => [voteApi(chain, votes)],
  painters: { vote: drawVote },
  files(origin) {
    const poster = (dish: string, size: string, words: Record<string, string> = {}) =>
      origin + posterOf(dish, size, words)
    // Carries the texts for both the voting and the result stage, so one description can serve a
    // running vote and a finished one. Its window from longAgo to farAhead is separate from the
    // durations in votes.
    const campaign: VoteActivity = {
      baseData: { startTime: longAgo, endTime: farAhead },
      title: '美食对决',
      ground: picture('ground'),
      groundColour: '#ff9a6b',
      banner: picture('banner', { text: '甜比萨还是咸比萨？', sub: '投出你的一票' }),
      ruleType: '2',
      ruleText: [
        '1. 活动期间，每位会员有1票，完成任务可以再得票。',
        '2. 每个任务只能完成一次，得到的票可以投给任意一边。',
        '3. 投票结束后，在本页公布结果。',
      ].join('\n'),
      options: [
        {
          id: 'sweet',
          name: '甜党：菠萝',
          image: poster('10403', 'w=342&h=324', { tone: 'orange' }),
          button: picture('button', { side: 'left', text: '投给甜党' }),
        },
        {
          id: 'salty',
          name: '咸党：香肠',
          image: poster('10402', 'w=342&h=324', { tone: 'green' }),
          button: picture('button', { side: 'right', text: '投给咸党' }),
        },
      ],
      versusImage: picture('versus'),
      resultBar: picture('result'),
      taskBlock: {
        title: '做任务，多投几票',
        subTitle: '每个任务+1票',
        tasks: [
          {
            id: 'menu',
            kind: 'visit',
            name: '逛逛外送菜单',
            background: picture('task', {
              kind: 'visit',
              text: '逛逛外送菜单',
              sub: '看看两边都有什么好吃的',
            }),
            btnText: '去逛逛',
            tip: '+1票',
            link: menu,
          },
          {
            id: 'share',
            kind: 'share',
            name: '喊好友来投票',
            background: picture('task', { kind: 'share', text: '喊好友来投票', sub: '分享给微信好友' }),
            btnText: '去分享',
            tip: '+1票',
          },
        ],
      },
      votingStage: {
        title: '两边都尝尝',
        subTitle: '比一比再投',
        jumpLink: menu,
        strategyImg: poster('10403', 'w=686&h=300', {
          tone: 'orange',
          title: '菠萝配火腿',
          sub: '甜咸之争的主角',
        }),
      },
      resultStage: {
        title: '咸党获胜',
        subTitle: '庆祝一下',
        jumpLink: menu,
        resultImg: poster('10402', 'w=686&h=300', { tone: 'green', title: '咸香当道', sub: '点一份庆祝' }),
      },
      lottieUrl: `${origin}/hosts/res/qvapp/campaigns/opening.json`,
      shareTitle: '甜比萨还是咸比萨？',
      shareDesc: '快来投出你的一票',
      shareImg: poster('10403', 'w=520&h=416', { tone: 'orange', title: '美食对决', sub: '投出你的一票' }),
    }
    // The new baseData of voteSoon replaces the old one as a whole, so it has no endTime. Each
    // campaign is then listed under two roots, which makes six files, such as
    // wap/qv/sm/vote/vote.json and the same path below uat/.
    const campaigns: Record<string, VoteActivity> = {
      vote: campaign,
      voteResult: campaign,
      voteSoon: {
        ...campaign,
        baseData: { startTime: farAhead },
        notStartBg: poster('10402', 'w=750&h=2000', {
          tone: 'orange',
          title: '即将开始',
          sub: '活动还没开始，敬请期待',
        }),
      },
    }
    // Tests and developers read the folder for tests.
    return Object.fromEntries(
      Object.entries(campaigns).flatMap(([cid, file]) =>
        ['', 'uat/'].map((root) => [`${root}wap/qv/sm/vote/${cid}.json`, file]),
      ),
    )
  },
}

export default vote
