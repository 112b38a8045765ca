// Serves the phone, the bundles, the backend and the table's message broker from one process on one port.
import { existsSync, readFileSync } from 'node:fs'
import { createServer as createHttpServer } from 'node:http'
import { parseArgs } from 'node:util'

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.PORT ?? '5173' },
    // Only this machine reaches the phone. "0.0.0.0" lets in whoever is in the same network.
    host: { type: 'string', default: '127.0.0.1' },
  },
})
const portTroubles = {
  EADDRINUSE: 'is taken',
  EACCES: 'is kept for the system',
  ERR_SOCKET_BAD_PORT: 'does not exist',
}

function giveUp(message) {
  console.error(message)
  process.exit(1)
}

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19))
  giveUp(`Node.js 20.19 or newer is needed; this is ${process.version}.`)

const manifest = JSON.parse(readFileSync(new URL('../package.json', import.meta.url), 'utf8'))
const missing = Object.keys({ ...manifest.dependencies, ...manifest.devDependencies }).find(
  (name) => !existsSync(new URL(`../node_modules/${name}/package.json`, import.meta.url)),
)
if (missing) giveUp(`The dependency ${missing} is not installed. Run "npm ci" first.`)

const { createServer } = await import('vite')
const server = createHttpServer()
const vite = await createServer({ server: { middlewareMode: true, ws: { server } }, appType: 'mpa' })
try {
  const { startPhone, sourceAddress } = await vite.ssrLoadModule('/host/server.ts')
  const { url } = await startPhone(
    (request, response, next) => {
      request.url = sourceAddress(request.url)
      vite.middlewares(request, response, next)
    },
    { port: Number(values.port), address: values.host, server },
  )
  console.log(`The phone is at ${url}`)
} catch (error) {
  await vite.close()
  if (error.code in portTroubles)
    giveUp(`Port ${values.port} ${portTroubles[error.code]}. Choose another one: npm start -- --port 5200`)
  throw error
}
