import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import packaged from '@sparticuz/chromium'
import { chromium } from 'playwright-core'

/** A browser of the machine, when a setting or the path names one; else the one among the dependencies. */
async function browserPath(): Promise<string> {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const names = ['chromium', 'chromium-browser', 'google-chrome']
  const folders = (process.env.PATH ?? '').split(delimiter)
  const installed = folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync)
  return installed ?? packaged.executablePath()
}

async function options() {
  return {
    executablePath: await browserPath(),
    args: [
      '--disable-gpu',
      '--disable-quic',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
    ],
  }
}

export const launchBrowser = async () => chromium.launch(await options())
export const launchBrowserServer = async () => chromium.launchServer(await options())
