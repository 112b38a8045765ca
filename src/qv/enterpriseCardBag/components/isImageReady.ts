interface ImageState {
  isLocal?: boolean
  imgLoaded?: boolean
  scaleUpdated?: boolean
  scaleUpdatedError?: boolean
}

/** Whether callers outside can draw over a picture. */
export const isImageReady = ({ isLocal, imgLoaded, scaleUpdated, scaleUpdatedError }: ImageState) =>
  Boolean(isLocal || imgLoaded || (scaleUpdated && !scaleUpdatedError))
