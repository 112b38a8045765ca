import { type Action, createSlice } from '@/common/base-core/store/slice'

interface VotePageState {
  remainVoteCount: number
  /** The address of the animation that plays over the page. */
  lottieUrl: string | null
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    vote: VotePageState
  }
}

const initialState: VotePageState = { remainVoteCount: 0, lottieUrl: null }

export const voteSlice = createSlice({
  name: 'vote',
  initialState,
  reducers: {
    reset: (draft) => void Object.assign(draft, initialState),
    setRemainVoteCount(draft, { payload }: Action<number>) {
      draft.remainVoteCount = payload
    },
    setLottieUrl(draft, { payload }: Action<string | null>) {
      draft.lottieUrl = payload
    },
  },
})

export const { reset, setRemainVoteCount, setLottieUrl } = voteSlice.actions
