const paths = {
  home: 'M4 11.2 12 4l8 7.2V20h-5.5v-5.5h-5V20H4z',
  bag: 'M5.5 8.5h13L19.6 20H4.4zM8.8 8.5V7a3.2 3.2 0 0 1 6.4 0v1.5',
  table: 'M7 4v6.2a2.2 2.2 0 0 0 4.4 0V4M9.2 4v16M16.5 20v-7m0 0c-1.6 0-2.5-1.6-2.5-4.3S15 4 16.5 4z',
  crown: 'M4.5 17.5 3.5 7.5 8.4 11 12 5.2 15.6 11l4.9-3.5-1 10z',
  gift: 'M4.5 9h15v3.5h-15zM5.8 12.5h12.4V20H5.8zM12 9v11M12 9C8.5 9 7.4 7.6 7.9 6.1 8.6 4.2 11.6 4.8 12 9c.4-4.2 3.4-4.8 4.1-2.9.5 1.5-.6 2.9-4.1 2.9z',
  list: 'M6 4h12v16l-3-1.8L12 20l-3-1.8L6 20zM9 9h6M9 13h6',
  person: 'M12 11.5a3.8 3.8 0 1 0 0-7.5 3.8 3.8 0 0 0 0 7.5zM4.8 20c.5-4 3.4-6 7.2-6s6.7 2 7.2 6',
  pin: 'M12 21s-6.5-6-6.5-11a6.5 6.5 0 0 1 13 0c0 5-6.5 11-6.5 11zM12 12.2a2.2 2.2 0 1 0 0-4.4 2.2 2.2 0 0 0 0 4.4z',
  forward: 'm9.5 6 6 6-6 6',
  back: 'm14.5 5-7 7 7 7',
  close: 'm6 6 12 12M18 6 6 18',
} as const

export type IconName = keyof typeof paths

export function Icon({ name, size = 24 }: { name: IconName; size?: number }) {
  return (
    <svg
      aria-hidden="true"
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth="1.6"
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <path d={paths[name]} />
    </svg>
  )
}
