import { drawnPicture } from '@/platform/components/CachedImage'

/** Drawn in its upper part: below it stands what has happened. */
export const networkErrorPicture = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" width="456" height="408" viewBox="0 0 456 408" fill="none" stroke-linecap="round" stroke-linejoin="round">
    <ellipse cx="228" cy="232" rx="120" ry="10" fill="#f3d6d3"/>
    <path d="M142 214a46 46 0 0 1 4-92 62 62 0 0 1 116-26 50 50 0 0 1 62 46 36 36 0 0 1-8 72z" fill="#fdeeee"/>
    <g stroke="#d62f35" stroke-width="12"><path d="M176 142a74 74 0 0 1 104 0M198 166a42 42 0 0 1 60 0"/><path d="M180 196L276 100" stroke="#fdeeee" stroke-width="28"/><path d="M180 196L276 100"/></g>
    <circle cx="228" cy="192" r="9" fill="#d62f35"/>
  </svg>`,
)
