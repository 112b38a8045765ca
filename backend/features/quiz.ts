import type { QuizActivity } from '@/qv/quizCampaign/wire'
import { quizApi } from '../api/quiz'
import type { Feature } from '../feature'
import { farAhead, longAgo } from '../model/campaignDays'
import type { Quiz } from '../model/offers/quizzes'
import { standardMenu } from '../model/products'
import { campaignButton } from '../pictures/campaignButtons'
import { posterOf } from '../pictures/campaigns'
import { drawQuiz } from '../pictures/quiz'

const marketing = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP'
const wallet = { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home' }

const question = '番茄、罗勒配水牛芝士，说的是哪一款比萨？'
const answers = ['夏威夷风光比萨', '玛格丽特比萨', '田园蔬菜比萨', '照烧鸡肉比萨'].map(
  (name) => standardMenu.products.find((product) => product.name === name)!,
)

const terms = {
  answers: answers.map(({ linkId }) => linkId),
  rightAnswer: answers[1].linkId,
  coupon: 'V1001',
  luckyCoupon: 'C1001',
}
const quizzes: Quiz[] = [
  { id: 'quiz', ...terms },
  { id: 'quizForGroup', ...terms, forGroup: true },
]

const picture = (id: string, wishes: Record<string, string> = {}) =>
  `/pictures/quiz/${id}.svg?${new URLSearchParams(wishes)}`

const quiz: Feature = {
  apis: (chain) => [quizApi(chain, quizzes)],
  painters: { quiz: drawQuiz },
  files(origin) {
    const poster = (dish: string, size: string, title: string, sub: string, tone = 'night') =>
      origin + posterOf(dish, size, { tone, title, sub })
    const campaign = (cid: string, more: QuizActivity = {}): QuizActivity => ({
      baseData: { startTime: longAgo, endTime: farAhead },
      activityDescText: [
        '1. 活动期间，每位会员可以回答一次，答对即得优惠券一张。',
        '2. 答对的会员可以在当晚23点后输入幸运数字，猜中再得一张优惠券。',
        '3. 幸运数字以短信发送，每人最多可以猜3次。',
        '4. 优惠券数量有限，领完即止。',
      ].join('\n'),
      rulesImage: picture('heading', { text: '深夜美食问答' }),
      unstartImage: poster('10404', 'w=750&h=2000', '即将开始', '活动还没开始，敬请期待'),
      endImage: poster('10404', 'w=750&h=2000', '活动已结束', '感谢参与，下次早点来', 'grey'),
      ground: picture('ground', { text: '深夜美食问答', sub: '答对得好券，23点再猜幸运数字' }),
      groundColour: '#17123f',
      question: { name: question, image: picture('question', { text: question }) },
      answers: answers.map(({ linkId, name }) => ({
        id: linkId,
        name,
        image: picture('answer', { dish: linkId }),
      })),
      successPopConfig: {
        successOfferBtn: '去猜幸运数字',
        successOfferLink: { appJumpPath: `${marketing}/@/qv/quizCampaign/inputQuiz?cid=${cid}` },
        successOfferRewardLink: wallet,
      },
      inputGround: picture('luckyGround', { text: '今晚幸运数字', sub: '猜中再得一张满减券' }),
      inputBgImage: picture('input'),
      luckyImage: '/pictures/luckyGame/card.svg?tone=violet',
      shareTitle: '今晚的幸运数字是几？',
      shareDesc: '答对一道美食题，23点一起猜',
      shareImg: poster('10404', 'w=520&h=416', '深夜美食问答', '答对得好券'),
      ...more,
    })
    const campaigns: Record<string, QuizActivity> = {
      quiz: campaign('quiz'),
      quizForGroup: campaign('quizForGroup', {
        communityGuideObj: {
          backgroundImage: poster('10403', 'w=750&h=2000', '福利群专享', '进群答题，好券先领', 'green'),
          btnImage: origin + campaignButton(520, 84, '立即加入'),
          jumpLink: { appJumpPath: `${origin}/hosts/login/community/join` },
        },
      }),
      quizSoon: campaign('quizSoon', { baseData: { startTime: farAhead } }),
      quizOver: campaign('quizOver', { baseData: { endTime: longAgo } }),
    }
    // Tests and developers read the folder for tests.
    return Object.fromEntries(
      Object.entries(campaigns).flatMap(([cid, file]) =>
        ['', 'uat/'].map((root) => [`${root}wap/qv/answer/createAnswerActivityRule/${cid}.json`, file]),
      ),
    )
  },
}

export default quiz
