import { baseAuth } from '@/common/auth/baseAuth'
import { getDeviceId, getOs } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { globalWrapper } from '@/common/base-core/utilities/globalWrapper'
import { getStorage, setStorage } from '@/platform/storage'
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
}

interface CityAnswer {
  pending: boolean
  reply: ReturnType<typeof abTestApi.getJson>
}

/** One answer tells of all experiments in a city, so everybody shares it. */
const answers = globalWrapper('1ac4c842')<Record<string, CityAnswer>>({})

async function askPlatform(cityCode: string) {
  const [deviceId, os, user] = await Promise.all([getDeviceId(), getOs(), baseAuth.getUser()])
  return abTestApi.getJson({
    bundle: env.configs.rnBundleName || 'ZDK_Mube_Preorder',
    deviceId,
    os,
    userCode: user?.su?.userCode ?? '',
    cityCode,
  })
}

function askFor(cityCode: string): CityAnswer {
  const answer: CityAnswer = {
    pending: true,
    reply: askPlatform(cityCode).finally(() => {
      answer.pending = false
    }),
  }
  return answer
}

async function readStored(key: string): Promise<StoredExperiment | undefined> {
  try {
    return (await getStorage({ key })).data ?? undefined
  } catch {
    return undefined
  }
}

/** Finds out which version of a feature the customer gets. Never fails. */
export async function getAbTest(request: ExperimentRequest): Promise<Experiment> {
  const { compoentName, functionName, cityCode = '', defaultAbVersion = '' } = request
  const key = `${compoentName}_${functionName}`
  const city = cityCode || 'default'
  try {
    const stored = await readStored(key)
    if (stored && stored.timeoutDate > Date.now()) return stored
    // What the platform said then is as old as the stored answer; what it is being asked now is not.
    if (stored && !answers[city]?.pending) delete answers[city]
    answers[city] ??= askFor(cityCode)

    const experiment = (await answers[city].reply).data?.abTest?.[compoentName]?.[functionName]
    if (!experiment) throw new Error('component is not configured')
    if (experiment.timeout) {
      const data: StoredExperiment = { ...experiment, timeoutDate: experiment.timeout * 1000 + Date.now() }
      setStorage({ key, data }).catch((error) => console.warn('getAbTest', error))
    }
    return experiment
  } catch {
    for (const each of Object.keys(answers)) delete answers[each]
    return { version: defaultAbVersion }
  }
}
