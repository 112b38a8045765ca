// A large page shares its modules with dozens of lazy layers, and the bundler cuts it into a file for each
// combination of them: eighty requests for the menu, which also compress badly.

/** The name of the menu's piece, which the pages of its bundles fetch at their start. */
export const menuPiece = 'menu'

/** These modules and what is loaded with them. Libraries stay out: their indexes lead to all they have. */
function loadedWith(files, graph) {
  const found = new Set(files)
  for (const id of found) {
    const module = graph.getModuleInfo(id)
    if (!module && files.includes(id)) throw new Error(`${id} is not in this bundle.`)
    for (const imported of module?.importedIds ?? [])
      if (!imported.includes('/node_modules/')) found.add(imported)
  }
  return found
}

/**
 * One file for a module and all that it loads, and a second one for what one of `others` needs too, so that a
 * customer who opens the bundle on one of these does not wait for the whole piece.
 */
export function piece(name, file, others = []) {
  let own
  let shared
  function nameOf(id, graph) {
    own ??= loadedWith([file], graph)
    shared ??= loadedWith(others, graph)
    if (!own.has(id)) return null
    return shared.has(id) ? `${name}Kit` : name
  }
  return { name: nameOf, debugName: name, includeDependenciesRecursively: false }
}

/** One file for what at least two of these modules load, beside which each comes in a file of its own. */
export function kit(name, files) {
  let loaded
  function nameOf(id, graph) {
    loaded ??= files.map((file) => loadedWith([file], graph))
    return loaded.filter((modules) => modules.has(id)).length > 1 ? name : null
  }
  return { name: nameOf, debugName: name, includeDependenciesRecursively: false }
}

/** One file for what so many of the bundle's late parts need that most pages do. */
export const common = (minShareCount) => ({ name: 'common', minShareCount })

const libraries = { name: 'libraries', test: /\/node_modules\//, tags: ['$initial'] }

/** Small parts of the library of controls which nearly every page needs, and which would come in a file each. */
const controls = {
  name: 'controls',
  test: /\/exports\/(Image|PixelRatio|PanResponder|TouchableOpacity)\//,
}

/**
 * The bundler's options for these pieces. A module goes to the shell if it needs it, else to the first piece. The
 * shell's libraries are a file of their own, which stays the same when the app changes.
 */
export const inPieces = (pieces) => ({
  output: {
    codeSplitting: { groups: [libraries, { name: 'shell', tags: ['$initial'] }, ...pieces, controls] },
  },
})
