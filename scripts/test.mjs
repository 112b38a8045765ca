// The whole check: types, lint, unit tests, the build and the journeys in a real browser. What does not
// depend on each other runs at the same time. Ends with the line "N passed, N failed".
import { spawn } from 'node:child_process'
import { readFile, rm } from 'node:fs/promises'
import { performance } from 'node:perf_hooks'

const bin = (name) => `node_modules/.bin/${name}`
const results = { passed: 0, failed: 0 }

/** Runs a step and shows what it printed when it is over, so that steps side by side stay readable. */
async function step(name, command, args) {
  const started = performance.now()
  const output = []
  const code = await new Promise((resolve) => {
    const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'] })
    child.stdout.on('data', (chunk) => output.push(chunk))
    child.stderr.on('data', (chunk) => output.push(chunk))
    child.on('close', resolve)
    child.on('error', (error) => {
      output.push(Buffer.from(String(error)))
      resolve(1)
    })
  })
  const seconds = ((performance.now() - started) / 1000).toFixed(1)
  console.log(`\n=== ${name}: ${code === 0 ? 'passed' : 'FAILED'} in ${seconds} s`)
  if (code !== 0) console.log(Buffer.concat(output).toString())
  return code === 0
}

async function check(name, command, args) {
  const passed = await step(name, command, args)
  results[passed ? 'passed' : 'failed'] += 1
  return passed
}

/** Counts the single tests; a run that died before it could report counts as one failure. */
async function tests(name, args) {
  const report = `.cache/${name.replaceAll(' ', '-')}.json`
  await rm(report, { force: true })
  const options = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`]
  const passed = await step(name, bin('vitest'), ['run', ...args, ...options])
  const counted = await readFile(report, 'utf8').then(JSON.parse, () => ({}))
  results.passed += counted.numPassedTests ?? 0
  results.failed += Math.max(counted.numFailedTests ?? 0, passed ? 0 : 1)
}

await Promise.all([
  check('types', bin('tsc'), ['--noEmit']),
  check('lint', bin('biome'), ['check', '--error-on-warnings']),
  check('build', process.execPath, ['scripts/build.mjs', '--phone']),
])
await tests('unit tests', [])
await tests('journeys', ['--config', 'e2e/vitest.config.ts'])

console.log(`\n${results.passed} passed, ${results.failed} failed`)
process.exit(results.failed > 0 || results.passed === 0 ? 1 : 0)
