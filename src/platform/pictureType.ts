const types: Record<string, string> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  webp: 'image/webp',
  svg: 'image/svg+xml',
}

/** A picture file as an address that holds all of it. */
export function embeddedPicture(fileName: string, base64: string): string {
  const extension = fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase()
  return `data:${types[extension] ?? 'image/png'};base64,${base64.replace(/\s/g, '')}`
}
