import { monitorEventLoopDelay } from 'node:perf_hooks'
import { setTimeout as wait } from 'node:timers/promises'
import type { CDPSession, Page } from 'playwright-core'

const watched = new WeakMap<Page, { session: CDPSession; scripts: Map<string, string> }>()
const delays = monitorEventLoopDelay()
delays.enable()

/** Done while the page still answers: one that stands still lets no debugger in. */
export async function watchForStandstill(page: Page) {
  const session = await page.context().newCDPSession(page)
  const scripts = new Map<string, string>()
  session.on('Debugger.scriptParsed', ({ scriptId, url }) => scripts.set(scriptId, url))
  await session.send('Debugger.enable')
  watched.set(page, { session, scripts })
  delays.reset()
}

const soon = <Answer>(answer: Promise<Answer>) =>
  Promise.race([answer.catch(() => undefined), wait(2000, undefined)])

/** Where the page's script is, the innermost function first; nothing when none runs. */
async function runningScript(page: Page): Promise<string | undefined> {
  const { session, scripts } = watched.get(page)!
  const stopped = new Promise<Parameters<typeof stackOf>[0]>((resolve) => {
    session.once('Debugger.paused', ({ callFrames }) => resolve(callFrames))
  })
  session.send('Debugger.pause').catch(() => undefined)
  const frames = await soon(stopped)
  return frames && stackOf(frames, scripts)
}

interface CallFrame {
  functionName: string
  location: { scriptId: string; lineNumber: number; columnNumber?: number }
}

const stackOf = (frames: CallFrame[], scripts: Map<string, string>) =>
  frames
    .map(({ functionName, location: { scriptId, lineNumber, columnNumber = 0 } }) => {
      const place = `${scripts.get(scriptId)}:${lineNumber + 1}:${columnNumber + 1}`
      return `    at ${functionName || '<anonymous>'} (${place})`
    })
    .join('\n')

async function browserAnswers(page: Page): Promise<boolean> {
  const context = await soon(page.context().browser()!.newContext())
  await context?.close()
  return context !== undefined
}

/** One that is held without working waits for something; one that works without end takes all of its second. */
async function workOfPages(page: Page): Promise<string> {
  const session = await page.context().browser()!.newBrowserCDPSession()
  const times = async () => {
    const { processInfo } = await session.send('SystemInfo.getProcessInfo')
    return new Map(
      processInfo.flatMap(({ type, id, cpuTime }) => (type === 'renderer' ? [[id, cpuTime]] : [])),
    )
  }
  const before = await times()
  await wait(1000)
  const after = await times()
  await session.detach()
  return [...after].map(([id, time]) => Math.round(1000 * (time - (before.get(id) ?? time)))).join(', ')
}

/** Nothing of the app runs in such a page, so its journey is tried once more. */
export const heldByBrowser = /the browser itself holds the page/

/** Who keeps the page from answering: a script, the browser, or the test's own process with its backend. */
export async function standstillOf(page: Page): Promise<string> {
  const stack = await runningScript(page)
  if (stack) return `the page stands still in a script\n${stack}`
  const isAlone = await browserAnswers(page)
  const longestDelay = Math.round(delays.max / 1e6)
  const about = [
    isAlone ? 'the browser itself holds the page' : 'the whole browser stands still',
    `the test's process was busy for ${longestDelay} ms at a stretch`,
  ]
  if (isAlone) about.push(`ms of work in a second, page by page: ${await workOfPages(page)}`)
  return about.join('\n')
}
