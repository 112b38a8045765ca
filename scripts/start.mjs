// Serves the phone, the bundles, the backend and the table's message broker from one process on one port.
import { createServer as createHttpServer } from 'node:http'
import { parseArgs } from 'node:util'

const { values } = parseArgs({ options: { port: { type: 'string', default: process.env.PORT ?? '5173' } } })
const port = Number(values.port)

function giveUp(message) {
  console.error(message)
  process.exit(1)
}

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19))
  giveUp(`Node.js 20.19 or newer is needed; this is ${process.version}.`)

const { createServer } = await import('vite').catch(() =>
  giveUp('The dependencies are not installed. Run "npm ci" first.'),
)

const server = createHttpServer()
const vite = await createServer({ server: { middlewareMode: { server } }, appType: 'mpa' })
try {
  const { startPhone, sourceAddress } = await vite.ssrLoadModule('/host/server.ts')
  const { url } = await startPhone(
    (request, response, next) => {
      request.url = sourceAddress(request.url)
      vite.middlewares(request, response, next)
    },
    { port, server },
  )
  console.log(`The phone is at ${url}`)
} catch (error) {
  await vite.close()
  if (error.code === 'EADDRINUSE')
    giveUp(`Port ${port} is taken. Choose another one: npm start -- --port 5200`)
  if (error.code === 'ERR_MODULE_NOT_FOUND')
    giveUp(`A dependency is missing (${error.message}). Run "npm ci".`)
  throw error
}
