const paths = {
  home: 'M4 11.2 12 4l8 7.2V20h-5.5v-5.5h-5V20H4z',
  bag: 'M5.5 8.5h13L19.6 20H4.4zM8.8 8.5V7a3.2 3.2 0 0 1 6.4 0v1.5',
  table: 'M7 4v6.2a2.2 2.2 0 0 0 4.4 0V4M9.2 4v16M16.5 20v-7m0 0c-1.6 0-2.5-1.6-2.5-4.3S15 4 16.5 4z',
  crown: 'M4 8l4 4 4-7 4 7 4-4-1.5 10h-13zM6.5 20.5h11',
  list: 'M6 4h12v16l-3-1.8L12 20l-3-1.8L6 20zM9 9h6M9 13h6',
  person: 'M12 11.5a3.8 3.8 0 1 0 0-7.5 3.8 3.8 0 0 0 0 7.5zM4.8 20c.5-4 3.4-6 7.2-6s6.7 2 7.2 6',
  pin: 'M12 21s-6.5-6-6.5-11a6.5 6.5 0 0 1 13 0c0 5-6.5 11-6.5 11zM12 12.2a2.2 2.2 0 1 0 0-4.4 2.2 2.2 0 0 0 0 4.4z',
  map: 'M4 6.5 9.3 4.5l5.4 2L20 4.5v13l-5.3 2-5.4-2L4 19.5zM9.3 4.5v13M14.7 6.5v13',
  scan: 'M4.5 9V4.5H9M15 4.5h4.5V9M19.5 15v4.5H15M9 19.5H4.5V15M4.5 12h15',
  coupon: 'M4 6.5h16v3.6a2 2 0 0 0 0 3.8v3.6H4v-3.6a2 2 0 0 0 0-3.8zM14.5 6.5v11',
  company: 'M4 20h16M6 20V6.500L13 4v16M13 9.500h5V20M8.800 9h1.500M8.800 12.500h1.500M8.800 16h1.500',
  calendar: 'M4.5 6.5h15V20h-15zM4.5 10.5h15M8.5 4v4M15.5 4v4M9.2 15l2 2 3.6-3.6',
  battery: 'M7 5.5h10v15H7zM10 5.5v-2h4v2M12.8 9l-2.6 4h3.6l-2.6 4',
  code: 'm8 7-4.5 5L8 17M16 7l4.5 5-4.5 5M13.5 5l-3 14',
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
