import type { RequestResult } from '@/common/network/types'

/** Where a reply names the very failure, and how to read it: the JSON text of a `KeyReader`. */
interface KeyPlace {
  uniqueKeyPos?: string
  parse?: string
}
interface KeyReader {
  /** 0 takes the value as it is, 1 what `method` matches in it. */
  type: number
  method?: string
}

/** The mark of an error in a reply's body: the value at a path. */
interface Mark {
  errPos?: string
  errReg?: string | number
}

interface CommonRule extends Mark {
  type: number
  title?: string
  action?: { type: number }
}
interface BodyRule extends Mark, KeyPlace {
  title: string
  code: string
  thirdShort: string
  action?: { type: number }
}

export interface Project extends KeyPlace {
  /** Pieces of its services' addresses, separated by commas. */
  hostReg: string
  shortName: string
  commRules?: CommonRule[]
  methodRules?: { methodReg: string; rules?: BodyRule[] }[]
}

/** What failed and suspicious replies mean to customers, by host and path. */
export interface RuleFile {
  projects: Project[]
}

type Change = Partial<RequestResult>

/** The beginning of an address names no service. */
const holds = (url: string, piece: string) => url.indexOf(piece) > 0

export function findProject({ projects }: RuleFile, url: string): Project | undefined {
  return projects.find(({ hostReg }) => hostReg.split(',').some((piece) => holds(url, piece)))
}

/** The value at a path such as "data.list[0].code". */
function valueAt(body: any, path = ''): unknown {
  return path.split(/[.[\]]+/).reduce((node, step) => (step ? node?.[step] : node), body)
}

/** Servers send numbers and their texts alike. */
function isMarked(body: unknown, { errPos, errReg }: Mark): boolean {
  const value = errPos ? valueAt(body, errPos) : undefined
  return value !== undefined && value !== null && String(value) === String(errReg)
}

const actionOf = ({ action }: { action?: { type: number } }): Change =>
  action ? { action: { type: action.type } } : {}

function readKey(body: unknown, { uniqueKeyPos, parse }: KeyPlace): string {
  if (!uniqueKeyPos) return ''
  const value = valueAt(body, uniqueKeyPos)
  if (typeof value !== 'string') return ''
  if (!parse) return value
  try {
    const { type, method }: KeyReader = JSON.parse(parse)
    if (type === 1) return (method && value.match(method)?.[0]) || value
    return type === 0 ? value : ''
  } catch (error) {
    console.warn('network-interceptor: a rule that cannot be read', error)
    return ''
  }
}

/** Of the parts that hyphens join, the second says nothing to who reads the screen. */
function traceId(body: unknown): string {
  const places = ['error_data', 'traceId', '$traceId', 'errData.id', 'errData']
  const id = places.map((place) => valueAt(body, place)).find((value) => value && typeof value === 'string')
  return String(id ?? '').replace(/(\w+)-\w+/, '$1')
}

/** The customer reads `content`, the log `message`. */
const worded = (text: string): Change => ({ content: text, message: text })

/** What the rules make of a reply; `lost` is said for a rule without a title. */
export function judgeReply(
  project: Project,
  url: string,
  { code, json }: RequestResult,
  lost: string,
): Change {
  const common = project.commRules?.find(({ type }) => type === code)
  if (common) {
    const marked = json && isMarked(json, common)
    return {
      ...(marked && { code: valueAt(json, common.errPos) as string }),
      ...((marked || !json) && worded(common.title || lost)),
      ...actionOf(common),
      isRuleError: true,
    }
  }
  const method = project.methodRules?.find(({ methodReg }) => holds(url, methodReg))
  const rule = method?.rules?.find((each) => isMarked(json, each))
  if (!rule) return {}
  const key = readKey(json, rule) || readKey(json, project) || traceId(json)
  const flag = [project.shortName, rule.thirdShort, rule.code, ...(key ? [key] : [])].join('_')
  return {
    code: rule.errReg,
    flag,
    content: rule.title,
    message: `${rule.title}(${flag})`,
    ...actionOf(rule),
    isRuleError: true,
  }
}

/** What the rules make of a request without an answer. Only a text counts as the failure's own code. */
export function judgeFailure(project: Project, { errorCode }: RequestResult): Change {
  const code = (typeof errorCode === 'string' && errorCode) || -1
  const rule = project.commRules?.find(({ type }) => String(type) === String(code))
  return rule ? { code, ...(rule.title && worded(rule.title)), ...actionOf(rule), isRuleError: true } : {}
}
