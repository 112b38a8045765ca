import { randomInt } from 'node:crypto'

/** What a campaign page is opened with. */
type PageParams = Record<string, string>

/** Few enough letters for the smallest code, none of which looks like another. */
const letters = '23456789ABCDEFGHJKMNPQRSTUVWXYZ'
const newScene = () => Array.from({ length: 8 }, () => letters[randomInt(letters.length)]).join('')

/** The short codes that stand on posters and doors, and the page parameters behind them. */
export class Scenes {
  private readonly known = new Map<string, PageParams>()

  /** Answers the scene that stands for the parameters from now on. */
  keep(params: PageParams, scene = newScene()): string {
    this.known.set(scene, params)
    return scene
  }

  find(scene: unknown): PageParams | undefined {
    return this.known.get(String(scene))
  }
}
