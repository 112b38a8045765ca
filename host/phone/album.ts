import { cell } from './cell'

/** The pictures that apps have saved, as addresses or as their data; the newest first. */
export const album = cell<readonly string[]>([])

export const keepPicture = (picture: string) => album.set([picture, ...album.get()])
