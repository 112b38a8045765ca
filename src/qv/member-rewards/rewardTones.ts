/** The colours of the rewards by the member's level. */
interface RewardTone {
  /** Of texts on the page. */
  text: string
  /** The label on a card, and its folded corner. */
  tag: string
  tagCorner: string
  bundle: {
    ground: [from: string, to: string]
    title: string
    button: string
    buttonText: string
    tag: string
    tagCorner: string
    tagVeil: string
    tagText: string
  }
}

const tones: RewardTone[] = [
  {
    text: '#7b2c2c',
    tag: '#FFACAC',
    tagCorner: '#c55454',
    bundle: {
      ground: ['#fff4f2', '#ffdcd8'],
      title: '#8e4343',
      button: '#ffc7c7',
      buttonText: '#5b3030',
      tag: '#ffbaba',
      tagCorner: '#965555',
      tagVeil: '#ffffff60',
      tagText: '#8e4343',
    },
  },
  {
    text: '#0d366a',
    tag: '#94CDFF',
    tagCorner: '#297fca',
    bundle: {
      ground: ['#f2f8ff', '#d3e7fb'],
      title: '#14437f',
      button: '#98c9ff',
      buttonText: '#314a6b',
      tag: '#9bcdff',
      tagCorner: '#14437f',
      tagVeil: '#ffffff60',
      tagText: '#14437f',
    },
  },
  {
    text: '#1C2242',
    tag: '#ADBAFE',
    tagCorner: '#505da1',
    bundle: {
      ground: ['#3f4a82', '#1f2750'],
      title: '#f8faff',
      button: '#d4dcff',
      buttonText: '#0d1950',
      tag: '#d8e0ff',
      tagCorner: '#465393',
      tagVeil: '#00000040',
      tagText: '#0d1950',
    },
  },
  {
    text: '#4D3105',
    tag: '#FFCC6A',
    tagCorner: '#b97e10',
    bundle: {
      ground: ['#4b4239', '#1d1a18'],
      title: '#ffedd3',
      button: '#ffedd3',
      buttonText: '#1c1b10',
      tag: '#ffefcf',
      tagCorner: '#8e630e',
      tagVeil: '#00000040',
      tagText: '#502800',
    },
  },
]

/** An unknown level has the colours of the first. */
export const rewardToneOf = (level: number): RewardTone => tones[level - 1] ?? tones[0]
