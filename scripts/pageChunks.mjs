// A large page shares its modules with dozens of lazy layers, and the bundler cuts it into a file for each
// combination of them: eighty requests for the menu, which also compress badly.

/** These modules and what is loaded with them, without the lazy ones. */
function loadedWith(files, graph) {
  const found = new Set(files)
  for (const id of found) {
    const module = graph.getModuleInfo(id)
    if (!module && files.includes(id)) throw new Error(`${id} is not in this bundle.`)
    for (const imported of module?.importedIds ?? []) found.add(imported)
  }
  return found
}

/**
 * The bundler's options that keep a page in one file. What one of `others` needs too stays apart, so that
 * a customer who opens the bundle on one of these does not wait for the large page.
 */
export function inOnePiece(name, page, others) {
  let own
  let shared
  function nameOf(id, graph) {
    own ??= loadedWith([page], graph)
    shared ??= loadedWith(others, graph)
    return own.has(id) && !shared.has(id) ? name : null
  }
  const groups = [
    { name: 'base', tags: ['$initial'] },
    { name: nameOf, debugName: name, includeDependenciesRecursively: false },
  ]
  return { output: { codeSplitting: { groups } } }
}
