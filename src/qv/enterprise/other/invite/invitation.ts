/*
 * Prepares what an invitation says and where it leads. The texts come from a JSON file laid over
 * built-in defaults, then get the company's name filled in. The QR code and the chat message share
 * one query made by queryOf, so both name the same company and address.
 */
import { env } from '@/common/base-core/env'
import { queryText } from '@/common/base-core/queryText'
import { enterpriseApi } from '@/qv/enterprise/api/EnterpriseApi'
import { HOME_PAGE } from '@/qv/enterprise/other/pageNames'
import { account, MINI_ENTRY, miniType, throughChat } from '@/qv/enterprise/other/share/enterpriseShare'
import type { SelectEnterprise } from '@/qv/enterprise/state/slice'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'
import { createInterpolator } from './createInterpolator'

/** What the editors say to those who invite; "{enterpriseName}" stands for the company. */
export interface InviteContent {
  title: string
  text: string
  shareTitle: string
  steps: string[]
}

/**
 * Used key by key where the loaded content lacks a text. Without steps the page simply lists none.
 */
const usual: InviteContent = {
  title: '邀请{enterpriseName}的同事',
  text: '同事扫描下方二维码，绑定后就能一起用企业地址和餐补',
  shareTitle: '{enterpriseName}的同事，一起来用企业专送吧',
  steps: [],
}

export async function loadInviteContent({ enterpriseName }: SelectEnterprise): Promise<InviteContent> {
  const content = await enterpriseApi.jsonExec<InviteContent>({ url: 'CRM/zdkad/enterprise/invite.json' })
  // Later keys win: an answer with only a title replaces the title and keeps the other three
  // defaults, and an answer of null or undefined keeps all four. A rejected request is not caught
  // here and reaches the caller.
  const { title, text, shareTitle, steps } = { ...usual, ...content }
  const words = createInterpolator('{', '}').addObject({ enterpriseName })
  return {
    title: words.replace(title),
    text: words.replace(text),
    shareTitle: words.replace(shareTitle),
    steps: steps.map((step) => words.replace(step)),
  }
}

/** Names the company, and the address that the colleague will join with. */
const queryOf = ({ enterpriseCode, selectedAddress }: SelectEnterprise) =>
  queryText({ b: 'QVHS', e: enterpriseCode, a: selectedAddress?.id })

/** What the invitation's code says. */
export const invitationLink = (company: SelectEnterprise) =>
  `qvapplinkurl://t1/${env.configs.bundleId}/${HOME_PAGE}?${queryOf(company)}`

/**
 * The title is expected with its placeholders already filled, as loadInviteContent returns it.
 */
export const sendInvitation = (company: SelectEnterprise, title: string) =>
  throughChat((service) => {
    const picture = getEnterpriseState().cmsData.enterpriseShareImage ?? ''
    // The mini program starts at its entry page and gets the real destination as pageName,
    // followed by the same query as in the link.
    const path = `${MINI_ENTRY}?pageName=${HOME_PAGE}&${queryOf(company)}`
    return service.shareMini(title, '', invitationLink(company), picture, account, path, false, miniType())
  })
