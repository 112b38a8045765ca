const modules = new Map<string, object>()

/** Publishes a module's exports under the name by which callers outside know it, as the last step of its loading. */
export function register(name: string, exports: object) {
  modules.set(name, exports)
}

/** Adds what a published slice can do beside its own actions: those files stand on the slice, so they load after it. */
export function addOperations(slice: string, operations: object) {
  Object.assign(getInfo<{ actions: object }>(slice)?.actions ?? {}, operations)
}

/** What is published under the name; undefined until that module has loaded. */
export function getInfo<Exports = unknown>(name: string): Exports | undefined {
  return modules.get(name) as Exports | undefined
}
