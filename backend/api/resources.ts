import type { RuleFile } from '@/common/network/interceptor/rules'
import { bundleIds } from '../../scripts/bundles.mjs'
import type { Content, Contents, Feature, Files } from '../feature'
import { json, originOf, type Site } from '../http'
import { emptyViewPictures } from '../pictures/emptyViews'
import { loadingAnimation, loadingPicture } from '../pictures/loading'
import { appearanceContents, appearancePictures } from './appearance'
import { helpCentre } from './helpCentre'

const inFolder = (folder: string, files: Files): Files =>
  Object.fromEntries(Object.entries(files).map(([name, content]) => [`${folder}/${name}`, content]))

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

const notices = {
  notice: {
    version: '3',
    scopes: {
      0: { title: '新品上市', text: '黑松露野菌比萨、金枕榴莲比萨，限时尝鲜' },
      310100: { title: '上海餐厅夜宵上线', text: '部分餐厅营业至23:00' },
    },
  },
}

/** What every bundle reads when it starts, and what all ordering screens share. */
const common: Feature = {
  files: () => ({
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
    'qvapp/loading/loading.json': loadingAnimation,
  }),
  contents: () => ({
    'CRM/qvad/content': notices,
    'CRM/qvad/content/rn': notices,
    'CRM/qvad/appearance': appearanceContents,
  }),
  pictures: {
    'qvapp/loading/loading.svg': loadingPicture,
    ...appearancePictures,
    ...emptyViewPictures,
  },
}

/** What the features have put into the same folder stands in one index. */
function gathered(all: Contents[]): Contents {
  const folders: Contents = {}
  for (const contents of all)
    for (const [folder, content] of Object.entries(contents))
      folders[folder] = { ...folders[folder], ...content }
  return folders
}

/** The files that the apps read from the resource host; the copies for tests lie in a folder of their own. */
export function resourceSite(features: Feature[]): Site {
  const all = [common, ...features]
  const pictures: Record<string, string> = Object.assign({}, ...all.map((feature) => feature.pictures))
  const byOrigin = new Map<string, Files>()

  function filesAt(origin: string): Files {
    const known = byOrigin.get(origin)
    if (known) return known
    const contents = gathered(all.map((feature) => feature.contents?.(origin) ?? {}))
    const files: Files = Object.assign(
      {},
      ...Object.entries(contents).map(([folder, content]) => inFolder(folder, versioned(content))),
      ...all.map((feature) => feature.files?.(origin)),
    )
    byOrigin.set(origin, files)
    return files
  }

  return ({ path, headers }) => {
    const name = /^\/hosts\/(?:res|testres|uatfiles)\/(?:uatFile\/)?(.+)$/.exec(path)?.[1]
    if (!name) return
    if (Object.hasOwn(pictures, name)) return { status: 200, type: 'image/svg+xml', body: pictures[name] }
    if (name === 'help/ordering.html') return { status: 200, type: 'text/html', body: helpCentre }
    const files = filesAt(originOf(headers))
    if (Object.hasOwn(files, name)) return json(files[name])
  }
}
