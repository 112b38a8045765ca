const modules = new Map<string, object>()

/** Publishes a module's exports under its bundle-wide name. */
export function register(name: string, exports: object) {
  modules.set(name, exports)
}

/** What is published under the name; undefined until that module has loaded. */
export function getInfo<Exports = any>(name: string): Exports {
  return modules.get(name) as Exports
}
