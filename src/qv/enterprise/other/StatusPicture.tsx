import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

export type Status = 'success' | 'failure' | 'waiting'

const looks = {
  success: { tone: '#3fb07a', pale: '#e6f6ee', sign: 'M62 81L75 94L99 68' },
  failure: { tone: colors.brand, pale: '#fdeeee', sign: 'M67 68L93 94M93 68L67 94' },
  waiting: { tone: '#f0a13a', pale: '#fdf3e4', sign: 'M80 64V82L92 90' },
}

/** How something has ended that the customer has asked for, or that it has not ended yet. */
export function StatusPicture({ status, size }: { status: Status; size: number }) {
  const { tone, pale, sign } = looks[status]
  return (
    <Svg width={ypx(size)} height={ypx(size)} viewBox="0 0 160 160" fill="none">
      <circle cx="80" cy="80" r="62" fill={pale} />
      <circle cx="22" cy="48" r="5" fill={pale} />
      <circle cx="142" cy="118" r="7" fill={pale} />
      <path
        d="M46 132V52a8 8 0 0 1 8-8h52a8 8 0 0 1 8 8v80z"
        fill="#fff"
        stroke={tone}
        strokeWidth="3"
        opacity=".35"
      />
      <circle cx="80" cy="81" r="31" fill={tone} />
      <path d={sign} stroke="#fff" strokeWidth="7" strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  )
}
