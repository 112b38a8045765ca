/*
 * Turns the record of a bundle into what the commit list draws. dependencyVersions maps package
 * names to versions, listCommits picks, labels, sorts and filters commits, and groupByDay folds
 * the result into days and rows. Records come in two formats, told apart by whether version is
 * '5.0', and both are brought to one shape here so that the drawing code need not know.
 */
import { parseCommitDate } from './dates'

export interface Commit {
  /** The module's path, such as "systemModule/customApp". */
  moduleName: string
  /**
   * Has to be in the form that parseCommitDate reads; a commit with any other date is left out by
   * groupByDay.
   */
  date: string
  author: string
  commit: string
  message: string
}

/** What a bundle was built from; it is made together with the bundle. */
export interface CommitRecord {
  version: string
  kxDependencies: Record<string, string>
  /**
   * When this is missing, listCommits returns an empty list, even if git information is at hand.
   */
  moduleGitInfo?: Commit[]
}

export interface ModuleRow {
  time: string
  name: string
  subPaths: string[]
  author: string
  commit: string
  message: string
}

interface Day {
  day: string
  rows: ModuleRow[]
}

const mainProject = 'systemModule/customApp'

/** Versions by package name. The older format writes both into the key. */
export function dependencyVersions({ version, kxDependencies }: CommitRecord): Record<string, string> {
  if (version === '5.0') return kxDependencies
  return Object.fromEntries(
    Object.keys(kxDependencies).map((key) => {
      const [name, found = ''] = key.split('@')
      return [name, found]
    }),
  )
}

function mainProjectLabel({ tag, branch }: Record<string, string> = {}): string {
  const source = (tag ? `tag: ${tag}` : '') + (branch ? `分支: ${branch}` : '')
  return `主项目 - ${source || '没有获取到分支或tag，请仔细检查'}`
}

/** The commits that the search text is found in, newest first. */
export function listCommits(
  record: CommitRecord,
  gitInfo: Record<string, string> | undefined,
  search: string,
) {
  const modules = record.moduleGitInfo
  if (!modules) return []
  // In the 5.0 format the main project is among the modules and its copy gets this label, leaving
  // the record untouched. In the older format it is missing there, so gitInfo itself is put in as
  // its commit.
  const label = mainProjectLabel(gitInfo)
  const listed =
    record.version === '5.0'
      ? modules.map((commit) =>
          commit.moduleName === mainProject ? { ...commit, moduleName: label } : commit,
        )
      : [...(gitInfo ? [{ ...(gitInfo as unknown as Commit), moduleName: label }] : []), ...modules]
  // Dates are parsed once before sorting, not in each comparison. The search comes after the
  // labelling, so it finds the label too; it runs over the commit's JSON, matches any field, field
  // names included, and minds upper and lower case.
  return listed
    .map((commit) => ({ commit, time: parseCommitDate(commit.date)?.getTime() ?? Number.NaN }))
    .sort((one, other) => other.time - one.time || 0)
    .map(({ commit }) => commit)
    .filter((commit) => !search || JSON.stringify(commit).includes(search))
}

/** The commits by day; neighbours of the same module share a row. */
export function groupByDay(commits: Commit[]): Day[] {
  // Days keep the order in which their first commit arrives, so sorted input gives sorted days.
  const days: Day[] = []
  for (const commit of commits) {
    const date = parseCommitDate(commit.date)
    if (!date) continue
    const day = date.toISOString().slice(0, 10)
    let group = days.find((each) => each.day === day)
    if (!group) days.push((group = { day, rows: [] }))

    // "common/network/client" gives the name "common/network" and the sub-path "client"; a path of
    // two segments has an empty sub-path, which is not listed.
    const segments = commit.moduleName.split('/')
    const name = segments.slice(0, 2).join('/')
    const subPath = segments.slice(2).join('/')
    // Only the last row is compared: a module that returns after another one gets a new row. A
    // shared row keeps the time, author and message of its first commit, and later ones add just
    // their sub-path.
    const last = group.rows.at(-1)
    if (last?.name === name) {
      if (subPath && !last.subPaths.includes(subPath)) last.subPaths.push(subPath)
      continue
    }
    group.rows.push({
      time: date.toTimeString().slice(0, 8),
      name,
      subPaths: subPath ? [subPath] : [],
      author: commit.author,
      commit: commit.commit.slice(0, 7),
      message: commit.message.replaceAll('-', ' '),
    })
  }
  return days
}
