import type { MktReply } from '@/common/marketing/MktApi'
import type { RouterParams } from '@/common/marketing/routerParams'
import type { Chain } from '../model/chain'
import { Refusal } from '../model/Refusal'
import { miniProgramCode } from '../pictures/codes'
import type { ApiFamily } from './family'

/** How the marketing services tell of errors. */
export const marketingFailure: ApiFamily['failure'] = ({ code, message, data }) => ({
  error: code,
  error_description: message,
  error_data: data,
})

const texts = (values: object) =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, String(value)]))

/** A page takes its parameters as a record or as the text of a query. */
const readParams = (params: unknown) =>
  params && typeof params === 'object'
    ? texts(params)
    : Object.fromEntries(new URLSearchParams(String(params ?? '')))

/** What all campaigns ask: the codes on posters, and what stands behind them. */
export function campaignsApi({ scenes, lotteries }: Chain): ApiFamily[] {
  function expand(scene: unknown): MktReply<RouterParams> {
    const body = scenes.find(scene)
    if (!body) throw new Refusal('5910404', '这个码已经失效，请换一个试试')
    if (body.channel === 'share') lotteries.friendCame(body.cid)
    return { error: '0', body }
  }
  return [
    {
      bases: ['zdkmkt/redpac', 'mkt/redpac'],
      failure: marketingFailure,
      routes: {
        'GET /util/qrcode/getQrCodeParams': ({ params }) => expand(params.sence),
        'POST /util/qrcode/getQrCode': ({ params: { page, params } }): MktReply<string> => {
          const named: Record<string, string> = String(page ?? '').startsWith('@/')
            ? { pageName: String(page) }
            : {}
          const scene = scenes.keep({ ...named, ...readParams(params) })
          return { error: '0', body: miniProgramCode(scene) }
        },
      },
    },
    {
      bases: ['qy/qy', 'qy/api', 'qy/zdkqy', 'zdkqy/api'],
      failure: marketingFailure,
      routes: { 'GET /qrcode/getParms': ({ params }) => expand(params.scene) },
    },
  ]
}
