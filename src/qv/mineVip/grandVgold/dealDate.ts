/** "2024-03-05 10:00:00" as "2024.03.05". */
export function dealDate(text: string): string {
  // Missing parts become empty: "2024-03" gives "2024.03.".
  const [year = '', month = '', day = ''] = text.split(' ')[0].split('-')
  return [year, month, day].join('.')
}
