import type { RuleFile } from '@/common/network/interceptor/rules'
import { bundleIds } from '../../scripts/bundles.mjs'
import { json, originOf, type Site } from '../http'
import { emptyViewPictures } from '../pictures/emptyViews'
import { inspectionPictures } from '../pictures/inspection'
import { loadingAnimation, loadingPicture } from '../pictures/loading'
import { appearanceContents, appearancePictures } from './appearance'
import { donationContents } from './donation'
import { helpCentre } from './helpCentre'

type Files = Record<string, unknown>

const inFolder = (folder: string, files: Files): Files =>
  Object.fromEntries(Object.entries(files).map(([name, content]) => [`${folder}/${name}`, content]))

interface Content {
  version: string
  /** By the city's national code; 0 is for all the others. */
  scopes: Record<string, unknown>
}

/** Files with versions, and the index that names the current ones. */
function versioned(contents: Record<string, Content>): Files {
  const entries = Object.entries(contents)
  const index = entries.map(([key, { version, scopes }]) => [
    key,
    { version, scope: Object.keys(scopes).map(Number) },
  ])
  const files = entries.flatMap(([key, { version, scopes }]) =>
    Object.entries(scopes).map(([scope, content]) => [`${key}_${scope}_${version}.json`, content]),
  )
  return Object.fromEntries([['index.json', Object.fromEntries(index)], ...files])
}

/** What failed replies mean to a customer, for apps that are out there already. */
const errorRules = (closed: string, wrongCode: string): RuleFile => ({
  projects: [
    {
      hostReg: '/hosts/login/,/hosts/authlogin/',
      shortName: 'USER',
      commRules: [{ type: 503, title: closed, action: { type: 1 } }],
      methodRules: [
        {
          methodReg: '/user/smsLogin',
          rules: [
            {
              errPos: 'errCode',
              errReg: '521002',
              title: wrongCode,
              code: '1',
              thirdShort: 'SMS',
              action: { type: 1 },
            },
          ],
        },
      ],
    },
  ],
})

const rulesVersion = '1'

const errorRuleFiles: Files = {
  'index.json': { version: rulesVersion, bundles: bundleIds },
  ...Object.fromEntries(
    bundleIds.flatMap((bundle) => [
      [
        `${bundle}_${rulesVersion}.json`,
        errorRules('餐厅正在升级系统，请稍后再试', '验证码不对哦，请核对后重新输入'),
      ],
      [
        `${bundle}_${rulesVersion}_en.json`,
        errorRules('We are upgrading, please come back later', 'Wrong code'),
      ],
    ]),
  ),
}

const notices = versioned({
  notice: {
    version: '3',
    scopes: {
      0: { title: '新品上市', text: '黑松露野菌比萨、金枕榴莲比萨，限时尝鲜' },
      310100: { title: '上海餐厅夜宵上线', text: '部分餐厅营业至23:00' },
    },
  },
})

const files: Files = {
  ...inFolder('qvapp/jsonConfig', {
    'switchConfig/index.json': [{ key: 'backToOldLogin', value: 'false' }],
    'cmsSetting_privacyConfig.json': {
      version: 1,
      title: '隐私政策',
      content: '我们仅在您同意后，为点餐、配送和会员服务使用您的信息。',
    },
    'cmsSetting_qvHomePageRule.json': { enabled: true, pages: ['home', 'menu'], timesPerDay: 1 },
  }),
  ...inFolder('CRM/qvad/ecmgt', errorRuleFiles),
  ...inFolder('CRM/qvad/content', notices),
  ...inFolder('CRM/qvad/content/rn', notices),
  ...inFolder('CRM/qvad/appearance', versioned(appearanceContents)),
  'map/searchTypes.json': { 330100: { AMapSearchType: '060000|090000|110000|120000|140000|190000' } },
  ...inFolder('CRM/zdkad/custom/Preorder_Tableware', {
    'index.json': { version: '1' },
    'mc_Preorder_Tableware_1.json': {
      title: '是否需要餐具',
      need: '需要餐具',
      needless: '无需餐具，一起环保',
    },
  }),
  'qvapp/loading/loading.json': loadingAnimation,
}

/** One index names all that the folder holds. The dishes' pictures lie on the host that is asked. */
function configurationAt(origin: string): Files {
  const value = JSON.stringify(['delivery', 'takeout'].map((q) => ({ q, a: origin })))
  const picDomainOrderDetail = { version: '1', scopes: { 0: { value } } }
  return inFolder('CRM/qvad/configuration', versioned({ ...donationContents, picDomainOrderDetail }))
}

const pictures: Record<string, string> = {
  'qvapp/loading/loading.svg': loadingPicture,
  ...appearancePictures,
  ...emptyViewPictures,
  ...inspectionPictures,
}

/** The files that the apps read from the resource host; the copies for tests lie in a folder of their own. */
export const resourceSite: Site = ({ path, headers }) => {
  const name = /^\/hosts\/(?:res|testres|uatfiles)\/(?:uatFile\/)?(.+)$/.exec(path)?.[1]
  if (!name) return
  if (Object.hasOwn(pictures, name)) return { status: 200, type: 'image/svg+xml', body: pictures[name] }
  if (name === 'help/ordering.html') return { status: 200, type: 'text/html', body: helpCentre }
  if (Object.hasOwn(files, name)) return json(files[name])
  const configured = configurationAt(originOf(headers))
  if (Object.hasOwn(configured, name)) return json(configured[name])
}
