/** A finger that taps, beside the words that say where to: on the cart at the left, on the button at the right. */
const pointingFinger = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 487 155">
<path d="M24 4H463A20 20 0 0 1 483 24V72A20 20 0 0 1 463 92H418L404 110L390 92H24A20 20 0 0 1 4 72V24A20 20 0 0 1 24 4Z" fill="#1e1e1e" fill-opacity=".86"/>
<text x="34" y="59" font-size="30" fill="#fff">选好了？点这里去下单</text>
<g stroke="#1e1e1e" stroke-width="4" stroke-linejoin="round" fill="#fff">
<animateTransform attributeName="transform" type="translate" values="0 0;0 10;0 0" dur="0.9s" repeatCount="indefinite"/>
<path d="M396 142V108A8 8 0 0 1 412 108V124L430 128A10 10 0 0 1 438 139L434 152H394L380 134A8 8 0 0 1 392 126Z"/>
</g></svg>`

export const tablePictures = { 'qv_tableordering/menu/confirm_finger.gif': pointingFinger }
