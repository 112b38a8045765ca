/** Lets one report pass for each load: `notify` says whether this one passed. */
export function createLottieLoadedCallbackGate() {
  let passed = 0
  return {
    notify(load: number, callback?: () => void): boolean {
      if (load <= passed) return false
      passed = load
      callback?.()
      return true
    },
  }
}
