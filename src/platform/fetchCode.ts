/**
 * Loads code, also when it once did not come: a browser remembers such a failure for as long as the page
 * lives, but only under the code's address, which its error names.
 */
export async function fetchCode<Module>(load: () => Promise<Module>): Promise<Module> {
  return load().catch((error) => {
    const [address] = /https?:\S+/.exec(String(error)) ?? []
    if (!address) throw error
    return import(/* @vite-ignore */ `${address}?again=${Date.now()}`)
  })
}
