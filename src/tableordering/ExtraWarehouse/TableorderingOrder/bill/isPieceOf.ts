interface Piece {
  linkId?: string
  sequnceID?: string
  sequnceBakID?: string | null
}

/** The kitchen names a piece by its line and its number within that: "1" and "2" are "12", as line 12 would be. */
export const isPieceOf =
  ({ linkId, sequenceId = '' }: { linkId: string; sequenceId?: string }) =>
  (piece: Piece) =>
    sequenceId !== '' &&
    piece.linkId === linkId &&
    piece.sequnceID === sequenceId + (piece.sequnceBakID ?? '')
