import type { Site } from '../../http'

interface LegalPage {
  title: string
  clauses: string[]
  /** What it shows instead when its address ends with this key behind the "#"; its title names them all. */
  others?: Record<string, LegalPage>
}

const legalPages: Record<string, LegalPage | undefined> = {
  '/hosts/zdkres/CRM/zdkad/configuration/enterpriseProtocol.html': {
    title: '企业专送用户服务协议',
    clauses: [
      '企业专送为已开通服务的企业员工提供统一地址的餐食配送，绑定企业后即可使用。',
      '企业餐补由企业设置，付款时由您选择是否使用，余额以页面显示为准；订单取消或退款时，餐补原路退回。',
      '员工离职或解除绑定后，企业地址和餐补不再可用，已完成的订单不受影响。',
      '申请开通服务时提交的企业信息和联系方式，仅用于审核、配送和通知审核结果。',
    ],
  },
  // The pages of this address are told apart by what stands behind its "#", which only a browser sees.
  '/hosts/web/qvcommon/index.html': {
    title: '用户隐私政策摘要',
    clauses: [
      '我们收集您的手机号、收货地址和订单信息，用于完成点餐和配送。',
      '位置信息仅在您授权后用于查找附近餐厅，您可以随时在系统设置中关闭。',
      '您可以在“隐私与安全”中查询、更正或删除个人信息，也可以注销账户。',
    ],
    others: {
      xuesheng0826: {
        title: '学生认证协议',
        clauses: [
          '学生认证用于确认您是否可以享受学生专享优惠，认证结果仅用于本会员账号。',
          '通过校园邮箱认证的临时学生身份有效期为3个月，到期后可通过学信网再次认证。',
          '每个校园邮箱和每个会员账号仅可绑定1次，请勿使用他人的邮箱。',
          '我们仅保存认证结果和校园邮箱，不会保存您的学籍信息。',
        ],
      },
    },
  },
}

/** The legal pages that the company's and the community's people find in their menus. */
export const enterpriseLegalSite: Site = ({ path }) => {
  const page = legalPages[path]
  if (!page) return
  const { title, others = {} } = page
  const sections = Object.entries({ '': page, ...others }).map(
    ([key, { title, clauses }]) => `<section data-key="${key}"${key && ' hidden'}>
<h3 style="color:#222">${title}</h3>${clauses.map((clause, place) => `<p>${place + 1}. ${clause}</p>`).join('')}</section>`,
  )
  const body = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${page.others ? '服务协议' : title}</title><body style="margin:0;padding:8px 20px;font:14px/1.8 system-ui,sans-serif;color:#666;background:#fff">${sections.join('')}
<script>
const all = [...document.querySelectorAll('section')]
const chosen = all.findLast(({ dataset }) => location.hash.endsWith(dataset.key))
for (const section of all) section.hidden = section !== chosen
</script></body></html>`
  return { status: 200, type: 'text/html; charset=utf-8', body }
}
