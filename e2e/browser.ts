import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright-core'

function installedBrowser(): string | undefined {
  const names = ['chromium', 'chromium-browser', 'google-chrome']
  const folders = (process.env.PATH ?? '').split(delimiter)
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync)
}

async function packagedBrowser(): Promise<string> {
  // It unpacks the libraries and letters that it needs only where it takes the machine for a bare one.
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs20.x'
  // Left to itself it knows only those letters, and a picture cannot load the app's.
  process.env.FONTCONFIG_FILE ??= join(import.meta.dirname, 'fonts.conf')
  const { default: packaged } = await import('@sparticuz/chromium')
  return packaged.executablePath()
}

/** The browser that a setting names, or one of the machine; else the one among the dependencies. */
const options = {
  executablePath: process.env.CHROMIUM || installedBrowser() || (await packagedBrowser()),
  args: [
    '--disable-gpu',
    '--disable-quic',
    '--no-first-run',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
  ],
}

export const launchBrowser = () => chromium.launch(options)
export const launchBrowserServer = () => chromium.launchServer(options)
