import { execFileSync } from 'node:child_process'

function git(...args) {
  try {
    return execFileSync('git', args, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim()
  } catch {
    return ''
  }
}

/** The last commit that touched the folder; nothing outside a git checkout. */
function lastCommit(folder) {
  const [date, author, commit, message] = git('log', '-1', '--format=%ad%n%an%n%H%n%s', '--', folder).split(
    '\n',
  )
  return commit && { date, author, commit, message }
}

function moduleRecord() {
  const folders = git('ls-files', 'src')
    .split('\n')
    .map((file) => file.split('/').slice(1, 4).join('/'))
  const modules = [...new Set(folders)].filter((folder) => folder.includes('/') && !/\.\w+$/.test(folder))
  const commits = modules.map((moduleName) => ({ moduleName, ...lastCommit(`src/${moduleName}`) }))
  return {
    version: '5.0',
    kxDependencies: {},
    moduleGitInfo: [{ moduleName: 'systemModule/customApp', ...lastCommit('.') }, ...commits].filter(
      ({ commit }) => commit,
    ),
  }
}

/** By which the services know the app's version. It is in every build, so it says nothing of who has written it. */
function buildRecord() {
  const { date, commit } = lastCommit('.') ?? {}
  return {
    tag: git('describe', '--tags', '--exact-match'),
    branch: git('branch', '--show-current'),
    date,
    commit,
  }
}

const contents = {
  'virtual:git-info': buildRecord,
  'virtual:commit-record': moduleRecord,
}

/** Tells a bundle which commits it was built from. */
export function commitRecord() {
  return {
    name: 'commit-record',
    resolveId: (id) => (id in contents ? `\0${id}` : undefined),
    load: (id) =>
      id.startsWith('\0virtual:') && contents[id.slice(1)]
        ? `export default ${JSON.stringify(contents[id.slice(1)]())}`
        : undefined,
  }
}
