import { expect, inject, test } from 'vitest'
import { faults } from './faults/table'
import { type RoadRequest, walk } from './faults/walk'
import { phones } from './phone'

const { switchOn, startAnew } = phones()

/** Every request of the road takes a long time: `npm run faults` does that. */
const faultForAll = inject('faultForAll')
const spends = ({ path }: RoadRequest) => /\/order\/submit$|\/unifiedOrderPay$/.test(path)

/** Answers whether the request came, and met the fault. */
async function walkWith(fault: string, { path, after }: RoadRequest): Promise<boolean> {
  await startAnew()
  const phone = await switchOn()
  const trouble = { ...faults[fault], after, times: 1 }
  await walk(phone, [[path, trouble]])
  return !phone.server.backend.trouble.isAhead(trouble)
}

let road: RoadRequest[] | undefined

test.for(faultForAll ? [faultForAll] : Object.keys(faults))(
  'one order and one charge, whichever request meets %s',
  { timeout: faultForAll ? 3_600_000 : 180_000 },
  async (fault) => {
    road ??= await walk(await switchOn())
    expect(road.filter(spends)).toHaveLength(2)
    const needsApi = faults[fault].error || faults[fault].expired
    const requests = road.filter(faultForAll ? ({ isApi }) => isApi || !needsApi : spends)
    for (const request of requests) {
      const name = `${request.path} #${request.after + 1}`
      const outcome = await walkWith(fault, request).then((isMet) => (isMet ? 'met' : 'not asked'), String)
      if (faultForAll) console.log(`${name}: ${outcome}`)
      // How often a question is repeated depends on the customer's pace.
      expect.soft(outcome, name).toBeOneOf(request.after === 0 ? ['met'] : ['met', 'not asked'])
    }
  },
)
