/**
 * Loads a module's default export, also when its code once did not come: a browser remembers such a failure for as
 * long as the page lives, but only under the code's address, which its error names.
 */
export async function fetchCode<Module extends { default: unknown }>(
  load: () => Promise<Module>,
): Promise<Module> {
  return load().catch(async (error) => {
    const [address] = /https?:\S+/.exec(String(error)) ?? []
    if (!address) throw error
    const again: Module = await import(/* @vite-ignore */ `${address}?again=${Date.now()}`)
    // The build may have put the module into a file with others, where its parts have other names.
    if (!again.default) throw error
    return again
  })
}
