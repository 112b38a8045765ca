import { baseAuth } from '@/common/auth/baseAuth'
import { getDeviceId, getOs } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { globalWrapper } from '@/common/base-core/utilities/globalWrapper'
import { getStorageData } from '@/common/network/versioned-json/getStorage'
import { ofCustomer } from '@/platform/customerStorage'
import { setStorage } from '@/platform/storage'
import { abTestApi, type Experiment } from './abTestApi'

export interface ExperimentRequest {
  /** The group that the experiment belongs to. */
  compoentName: string
  functionName: string
  cityCode?: string
  /** What holds when the platform gives no answer. */
  defaultAbVersion?: string
}

interface StoredExperiment extends Experiment {
  timeoutDate: number
  /** Whom the answer was for. */
  userCode: string
}

interface CityAnswer {
  userCode: string
  pending: boolean
  reply: ReturnType<typeof abTestApi.getJson>
}

/** One answer tells of all experiments in a city, so everybody shares it. */
const answers = globalWrapper('1ac4c842')<Record<string, CityAnswer>>({})

async function askPlatform(cityCode: string, userCode: string) {
  const [deviceId, os] = await Promise.all([getDeviceId(), getOs()])
  return abTestApi.getJson({
    bundle: env.configs.rnBundleName || 'ZDK_Mube_Preorder',
    deviceId,
    os,
    userCode,
    cityCode,
  })
}

function askFor(cityCode: string, userCode: string): CityAnswer {
  const answer: CityAnswer = {
    userCode,
    pending: true,
    reply: askPlatform(cityCode, userCode).finally(() => {
      answer.pending = false
    }),
  }
  return answer
}

/** Finds out which version of a feature the customer gets. Never fails. */
export async function getAbTest(request: ExperimentRequest): Promise<Experiment> {
  const { compoentName, functionName, cityCode = '', defaultAbVersion = '' } = request
  const key = `${compoentName}_${functionName}`
  const city = cityCode || 'default'
  try {
    const userCode = (await baseAuth.getUser())?.su?.userCode ?? ''
    const { data: stored } = await getStorageData<StoredExperiment>(key)
    const isOurs = stored?.userCode === userCode
    if (isOurs && stored.timeoutDate > Date.now()) return stored
    // What the platform said then is as old as the stored answer; what it is being asked now is not.
    const isOver = isOurs && !answers[city]?.pending
    if (isOver || answers[city]?.userCode !== userCode) answers[city] = askFor(cityCode, userCode)

    const experiment = (await answers[city].reply).data?.abTest?.[compoentName]?.[functionName]
    if (!experiment) throw new Error('component is not configured')
    if (experiment.timeout && !('timeoutDate' in experiment && experiment.timeoutDate)) {
      const timeoutDate = experiment.timeout * 1000 + Date.now()
      const data: StoredExperiment = { ...experiment, timeoutDate, userCode }
      setStorage({ key: ofCustomer(key), data }).catch((error) => console.warn('getAbTest', error))
    }
    return experiment
  } catch {
    for (const each of Object.keys(answers)) delete answers[each]
    return { version: defaultAbVersion }
  }
}
