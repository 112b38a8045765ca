/** A finger that taps, beside the words that say where to: on the cart at the left, on the button at the right. */
const pointingFinger = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 487 155">
<path d="M24 4H463A20 20 0 0 1 483 24V72A20 20 0 0 1 463 92H418L404 110L390 92H24A20 20 0 0 1 4 72V24A20 20 0 0 1 24 4Z" fill="#1e1e1e" fill-opacity=".86"/>
<text x="34" y="59" font-size="30" fill="#fff">选好了？点这里去下单</text>
<g stroke="#1e1e1e" stroke-width="4" stroke-linejoin="round" fill="#fff">
<animateTransform attributeName="transform" type="translate" values="0 0;0 10;0 0" dur="0.9s" repeatCount="indefinite"/>
<path d="M396 142V108A8 8 0 0 1 412 108V124L430 128A10 10 0 0 1 438 139L434 152H394L380 134A8 8 0 0 1 392 126Z"/>
</g></svg>`

/** A cat that comes down on a string with the day's greeting, as large as a phone. */
const catFromAbove = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 812" preserveAspectRatio="xMidYMid slice">
<rect width="375" height="812" fill="#1b1530" fill-opacity=".72"/>
<g><animateTransform attributeName="transform" type="translate" values="0 -420;0 12;0 0" keyTimes="0;0.8;1" dur="1.2s"/>
<path d="M187 -420V236" stroke="#fad7a0" stroke-width="3"/>
<path d="M120 330C112 262 122 220 130 214L162 244H212L244 214C252 220 262 262 254 330Z" fill="#f5923a"/>
<circle cx="187" cy="318" r="74" fill="#f5923a"/>
<ellipse cx="187" cy="344" rx="38" ry="28" fill="#fff3e0"/>
<g fill="#1e1e1e"><circle cx="158" cy="304" r="9"/><circle cx="216" cy="304" r="9"/><path d="M178 326H196L187 337Z"/></g>
<path d="M187 337V346M187 346C180 356 170 354 167 348M187 346C194 356 204 354 207 348" fill="none" stroke="#1e1e1e" stroke-width="3" stroke-linecap="round"/>
<rect x="62" y="412" width="250" height="96" rx="20" fill="#d22333"/>
<text x="187" y="452" text-anchor="middle" font-size="26" font-weight="700" fill="#fff">今日宜吃比萨</text>
<text x="187" y="486" text-anchor="middle" font-size="16" fill="#fad7a0">轻触屏幕，开始点餐</text>
</g></svg>`

/**
 * Turns about the point 40, 42 instead of the middle of the box. The five tips lie between 36 and
 * 39 units from there, so the star spins in place without wobbling. Unlike the cat, which comes
 * down once, it goes on turning for as long as it is shown.
 */
const flyingStar = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80">
<path d="M40 6L50 29L75 32L56 49L61 74L40 61L19 74L24 49L5 32L30 29Z" fill="#ffc83d" stroke="#f5923a" stroke-width="3" stroke-linejoin="round">
<animateTransform attributeName="transform" type="rotate" from="0 40 42" to="360 40 42" dur="1s" repeatCount="indefinite"/>
</path></svg>`

/** On the resource host. */
export const skinPictures = {
  overMenu: 'qv_tableordering/menu/cat_down.gif',
  flying: 'qv_tableordering/menu/add_food.gif',
}

/**
 * The drawings by their path on the host. The keys end in ".gif" while the values are SVG markup,
 * so the kind of content can't be read from the name. Two keys are taken from the paths above,
 * which keeps both lists in step when one changes. The cat's movement ends on the offset 0, 0, the
 * same place it has without any movement, so nothing jumps when it is over.
 */
export const tablePictures = {
  'qv_tableordering/menu/confirm_finger.gif': pointingFinger,
  [skinPictures.overMenu]: catFromAbove,
  [skinPictures.flying]: flyingStar,
}
