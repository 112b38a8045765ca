import { expect, inject, test } from 'vitest'
import { phones } from '../phone'
import type { Road } from './road'
import { faults } from './table'
import { type RoadRequest, type Walked, walk } from './walk'

/** Every request of a road takes a long time: `npm run faults` does that. */
const faultForAll = inject('faultForAll')

/** The steps that the customer had to take more often than on the clean road. */
function repeated({ steps }: Walked, clean: Walked): string[] {
  const times = (of: string[], name: string) => of.filter((each) => each === name).length
  return [...new Set(steps)].filter((name) => times(steps, name) > Math.max(1, times(clean.steps, name)))
}

/** The tests of one file: the road ends as it should, whichever of its requests meets whichever fault. */
export function underFaults(name: string, road: Road) {
  const { switchOn, startAnew } = phones()
  let clean: Walked | undefined

  async function walkOnce(path?: string, trouble?: (typeof faults)[string]) {
    await startAnew()
    const phone = await switchOn()
    const walked = await walk(phone, road, path, trouble)
    expect(walked.uncaught).toEqual([])
    expect(walked.books).toEqual(road.expected)
    return { walked, isMet: !trouble || !phone.server.backend.trouble.isAhead(trouble) }
  }

  /** Answers whether the request came, and met the fault. */
  async function walkWith(fault: string, { path, after }: RoadRequest, clean: Walked) {
    const { walked, isMet } = await walkOnce(path, { ...faults[fault], after, times: 1 })
    const again = repeated(walked, clean)
    const told = [...walked.told].filter((words) => !clean.told.has(words))
    // Whoever is asked to sign in anew knows what was in the way.
    const isToldEnough = walked.steps.includes('the login') || told.length > 0
    if (again.length > 0) expect(isToldEnough, `done again without being told why: ${again}`).toBe(true)
    return isMet ? 'met' : 'not asked'
  }

  test.for(faultForAll ? [faultForAll] : Object.keys(faults))(
    `${name}, whichever request meets %s`,
    { timeout: faultForAll ? 3_600_000 : 400_000 },
    async (fault) => {
      clean ??= (await walkOnce()).walked
      const { requests } = clean
      const spends = ({ path }: RoadRequest) => road.spends.some((end) => path.endsWith(end))
      expect(road.spends.filter((end) => !requests.some(({ path }) => path.endsWith(end)))).toEqual([])
      const needsApi = faults[fault].error || faults[fault].expired
      const meetsToo = ({ path, isApi, isScript }: RoadRequest) =>
        faultForAll &&
        (isScript ? faults[fault].dropped : road.also && path.startsWith(road.also) && (isApi || !needsApi))
      for (const request of requests.filter((each) => spends(each) || meetsToo(each))) {
        const name = `${request.path} #${request.after + 1}`
        const outcome = await walkWith(fault, request, clean).catch(String)
        if (faultForAll) console.log(`${name}: ${outcome}`)
        // How often a question is repeated depends on the customer's pace, and so does what comes at rest.
        const isSure = request.after === 0 && !request.isScript
        expect.soft(outcome, name).toBeOneOf(isSure ? ['met'] : ['met', 'not asked'])
      }
    },
  )
}
