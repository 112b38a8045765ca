import { appService, phoneInfoService } from '@/common/base-core/hostServices'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'

function ask(operation?: () => Promise<unknown>) {
  operation?.().catch((error) => console.warn('geetestReporter', error))
}

/** Lets the host collect what risk control wants to know of the phone while a captcha is on screen. */
export const geetestReporter = {
  init() {
    const end = () => ask(phoneInfoService?.endReport)
    // The host brings its record up to date whenever it is asked for it.
    appLifecycleHub.onAppDidShow(() => ask(appService?.getDeviceInfo))
    appLifecycleHub.onGeetestDidShow(() => ask(phoneInfoService?.beginReport))
    appLifecycleHub.onGeetestWillHide(end)
    appLifecycleHub.onGeetestOnStart(end)
  },
}
