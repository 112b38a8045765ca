/*
 * Turns the server's reply about an order's points into the flat shape that the card draws.
 * parseOrderPointProgressResponse leads: it rejects failed or nameless replies, bounds the counts,
 * and takes the subtitle from known statuses first and from the sent sentence otherwise. The
 * remaining helpers serve the card's counting, links and tracking.
 */
import { clamp } from '@/common/base-core/number'

export const CAMPAIGN_POINT_STATUS = { PENDING: '11', EARNED: '12' }

export const OPA_DEFAULT_BUTTON_TEXT = '去兑礼'

export interface PointProgress {
  campaignRuleCode?: string
  campaignDisplayName?: string
  campaignStatus?: string
  /** A whole sentence, for statuses that the app has no words for. */
  campaignPointText?: string
  /** Those of this order, those that the gift needs, and those collected so far. */
  achievablePoints?: number | string
  qualifiedPoints?: number | string
  acquiredPoints?: number | string
  campaignPageLinkObj?: SentLinks
}

/** Senders name the link into a mini-program in one of these ways. */
const miniLinks = ['wxLinkUrl', 'miniLinkUrl', 'weappLinkUrl', 'wxAppLinkUrl', 'miniProgramLinkUrl'] as const

type SentLinks = Partial<Record<'h5LinkUrl' | 'appLinkUrl' | (typeof miniLinks)[number], string>>

interface PointProgressReply {
  errCode?: number | string
  code?: number | string
  data?: PointProgress
}

/**
 * Returns a fresh object on each call. OrderPointsActivity is derived from it, so a new field
 * starts here and the parser must then supply it.
 */
export const getEmptyOrderPointsActivity = () => ({
  show: false,
  title: '',
  subtitleBefore: '',
  subtitleHighlight: '',
  subtitleAfter: '',
  totalPoints: 0,
  completedPoints: 0,
  buttonText: OPA_DEFAULT_BUTTON_TEXT,
  campaignPageLinkObj: null as ReturnType<typeof normalizeCampaignPageLinkObj>,
  campaignRuleCode: '',
})

export type OrderPointsActivity = ReturnType<typeof getEmptyOrderPointsActivity>

/**
 * '7' gives 7, while -2, null, undefined, 'x' and infinite values give 0. Without most there is no
 * upper bound.
 */
export const countOf = (value: unknown, most = Number.POSITIVE_INFINITY) =>
  Number.isFinite(Number(value)) ? clamp(Number(value), 0, most) : 0

const subtitle = (subtitleBefore = '', subtitleHighlight = '', subtitleAfter = '') => ({
  subtitleBefore,
  subtitleHighlight,
  subtitleAfter,
})

const leads: Record<string, string | undefined> = {
  [CAMPAIGN_POINT_STATUS.EARNED]: '本单已获得',
  [CAMPAIGN_POINT_STATUS.PENDING]: '审核后可获得',
}

/**
 * The status is compared as trimmed text, so 12 and ' 12 ' both match. An unknown one gives null,
 * which sends the parser on to the sentence.
 */
function buildCampaignPointSubtitle(status: unknown, points: unknown) {
  const lead = leads[String(status).trim()]
  return lead ? subtitle(lead, `${countOf(points)}个`, '积点') : null
}

/**
 * The first pattern looks for a number of points even behind another number: '满2单再集12个积点'
 * highlights '12个', where the second alone would take the 2. Both need a non-digit before the
 * number, so a sentence that starts with its only number stays whole.
 */
function parseCampaignPointText(sentence: string) {
  // A number is never cut in two.
  const parts = /^(.*?\D)(\d+个)(积点.*)$/.exec(sentence) ?? /^(.*?\D)(\d+)(.*)$/.exec(sentence)
  return parts ? subtitle(parts[1], parts[2], parts[3]) : subtitle(sentence)
}

export function normalizeCampaignPageLinkObj(links?: SentLinks | null) {
  if (!links || typeof links !== 'object') return null
  const { h5LinkUrl = '', appLinkUrl = '' } = links
  // The first non-empty name in the order of miniLinks wins, and senders' variants end up under
  // wxLinkUrl.
  return { h5LinkUrl, appLinkUrl, wxLinkUrl: miniLinks.map((name) => links[name]).find(Boolean) ?? '' }
}

export function parseOrderPointProgressResponse(reply?: PointProgressReply): OrderPointsActivity {
  const data = reply?.data
  // errCode outranks code, and a reply with neither passes as a success. Text such as 'busy'
  // becomes NaN, which differs from 0 and so counts as failed.
  const hasFailed = Number(reply?.errCode ?? reply?.code ?? 0) !== 0
  if (hasFailed || !data?.campaignDisplayName) return getEmptyOrderPointsActivity()
  // Read first because it caps the completed points: 8 acquired of 5 needed gives 5.
  const totalPoints = countOf(data.qualifiedPoints)
  return {
    ...(buildCampaignPointSubtitle(data.campaignStatus, data.achievablePoints) ??
      parseCampaignPointText(String(data.campaignPointText ?? ''))),
    show: true,
    title: String(data.campaignDisplayName),
    totalPoints,
    completedPoints: countOf(data.acquiredPoints, totalPoints),
    buttonText: OPA_DEFAULT_BUTTON_TEXT,
    campaignPageLinkObj: normalizeCampaignPageLinkObj(data.campaignPageLinkObj),
    campaignRuleCode: data.campaignRuleCode ?? '',
  }
}

export const pickCampaignPageLink = (links: OrderPointsActivity['campaignPageLinkObj']) =>
  links?.appLinkUrl ?? ''

/**
 * An empty rule code is replaced as well: the title '集点' without a code gives '集点_points'.
 */
export const buildPointsTrackParams = ({ title = '', campaignRuleCode }: Partial<OrderPointsActivity>) => ({
  coupon: `${title}_${campaignRuleCode || 'points'}`,
})
