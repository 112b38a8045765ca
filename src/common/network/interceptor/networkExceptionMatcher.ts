import { ChunkedStorage } from '@/common/base-core/ChunkedStorage'
import { env } from '@/common/base-core/env'
import { hostLogger } from '@/common/base-core/hostServices'
import { i18n } from '@/common/base-core/i18n/i18n'
import { t } from '@/common/base-core/i18n/t'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import type { RequestResult } from '@/common/network/types'
import { showToast } from '@/platform/feedback'
import { request } from '@/platform/request'
import { getUrlPath } from './ruleFolder'
import { findProject, judgeFailure, judgeReply, type Project, type RuleFile } from './rules'

const namespace = 'network-interceptor'
const lost = '系统迷路啦，请稍后再试~'

const storageKey = 'NETWORK_EXCEPTION_MATCH_CONFIG_KEY'
const storage = new ChunkedStorage()

/** Until the first rules are there, failures are told as the request layer words them. */
const builtInRules: RuleFile = { projects: [] }

const isRuleFile = (body: any): body is RuleFile => Array.isArray(body?.projects)

async function download(url: string): Promise<any> {
  const header = { 'content-type': 'application/json' }
  const { statusCode, data } = await request({ url, header, timeout: 2000 })
  return statusCode === 200 ? data : undefined
}

/**
 * Rewrites what failed and suspicious replies mean to customers, by rules that the brand can change
 * without a new release.
 */
class NetworkExceptionMatcher {
  private static instance?: NetworkExceptionMatcher
  static getInstance(): NetworkExceptionMatcher {
    NetworkExceptionMatcher.instance ??= new NetworkExceptionMatcher()
    return NetworkExceptionMatcher.instance
  }

  private rules?: RuleFile
  private language?: string

  /** Rules come once the language is known, and anew when it changes. */
  init() {
    i18n.onInitialized((language) => {
      i18n.addResources('en', namespace, { [lost]: 'We have lost our way. Please try again later.' })
      i18n.addResources('zh', namespace, { [lost]: lost })
      this.loadRules(language)
    })
    i18n.onLanguageChanged((language) => {
      if (language === this.language) return
      this.rules = undefined
      this.loadRules(language)
    })
  }

  private async loadRules(language: string) {
    this.language = language
    try {
      const { businessName, bundleId } = env.configs
      const folder = getUrlPath(businessName, env.buildEnv)
      const index = await download(`${folder}/index.json?timestamp=${Date.now()}`)
      if (!index?.bundles?.includes(bundleId)) return
      const ending = language === 'zh' ? '' : '_en'
      const body = await download(`${folder}/${bundleId}_${index.version}${ending}.json`)
      // An empty file takes the rules back; one of another shape says nothing.
      if (language !== this.language || !(body === '' || isRuleFile(body))) return
      this.rules = body || builtInRules
      await storage.setItem({ key: storageKey, data: body })
    } catch (error) {
      console.warn('network-interceptor: the rules stay as they are', error)
    }
  }

  private async currentRules(): Promise<RuleFile> {
    if (this.rules) return this.rules
    const stored = await storage.getItem({ key: storageKey })
    // Newer ones may have come meanwhile.
    this.rules ??= isRuleFile(stored) ? stored : builtInRules
    return this.rules
  }

  private async rewrite(
    url: string,
    result: RequestResult,
    judge: (project: Project) => Partial<RequestResult>,
  ): Promise<RequestResult> {
    try {
      const project = url && findProject(await this.currentRules(), url)
      return project ? Object.assign(result, judge(project)) : result
    } catch (error) {
      console.warn('network-interceptor: a rule that cannot be read', error)
      return result
    }
  }

  validResponse(url: string, result: RequestResult): Promise<RequestResult> {
    return this.rewrite(url, result, (project) => judgeReply(project, url, result, t(lost, namespace)))
  }

  validError(url: string, result: RequestResult): Promise<RequestResult> {
    return this.rewrite(url, result, (project) => judgeFailure(project, result))
  }

  /** For older callers. */
  async valid(url: string, result: RequestResult, failure: RequestResult): Promise<RequestResult> {
    console.error('The results and errors of the request layer have another form now.')
    const judged = await this.validResponse(url, result)
    return judged.code === -1 ? this.validError(url, failure) : judged
  }

  /** For older callers: shows what `valid` finds, and answers whether it was an error. */
  async toast(url: string, result: RequestResult, failure: RequestResult): Promise<boolean> {
    try {
      const { code, message, action } = await this.valid(url, result, failure)
      if (code !== -1 && action.type !== 0) {
        this.track(message)
        await showToast({ title: message, icon: 'none', duration: 2000 })
      }
      return code !== -1
    } catch {
      return false
    }
  }

  /** Tells the host's logger of an error that a customer was shown. */
  track(message: string) {
    hostLogger?.log?.(150, { m: message, b: env.configs.bundleId }).catch((error) => console.warn(error))
  }
}

export const networkExceptionMatcher = NetworkExceptionMatcher.getInstance()

// The first page is drawn before the rules are asked for; the stored ones serve meanwhile.
appLifecycleHub.onEnvready(() => setTimeout(() => networkExceptionMatcher.init(), 50), true)
