import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/**
 * A pizza that comes out of the oven, for three seconds: recorded with the browser's MediaRecorder from a canvas,
 * because a film cannot be drawn as it is asked for. What matters also stands on a slide that cuts off its sides.
 */
export const film = readFileSync(join(import.meta.dirname, 'pizza.webm'))
