/** What goes well with a dish that was just added, under its card. */
export function BringOneStrip(_props: { linkId: string }) {
  return null
}
