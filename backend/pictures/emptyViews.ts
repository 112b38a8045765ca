/** What the lists of stores and addresses show when they are empty. */

const onGround = (body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240" viewBox="0 0 240 240"><circle cx="120" cy="120" r="96" fill="#fde9e6"/><ellipse cx="120" cy="184" rx="68" ry="7" fill="#f3d2cd"/>${body}</svg>`

const shop = `<rect x="68" y="104" width="104" height="80" rx="4" fill="#fff"/><rect x="80" y="134" width="40" height="28" rx="3" fill="#f9d9d4"/><rect x="132" y="134" width="28" height="50" rx="3" fill="#f1b3aa"/><path d="M72 72h96l14 36a15.5 15.5 0 0 1-31 0 15.5 15.5 0 0 1-31 0 15.5 15.5 0 0 1-31 0 15.5 15.5 0 0 1-31 0z" fill="#e8675f"/><path d="M96 72h24v36a15.5 15.5 0 0 1-31 0zM144 72h24l14 36a15.5 15.5 0 0 1-31 0z" fill="#ffd9d3"/>`
const cloud = `<path d="M82 160a28 28 0 0 1-2-56 40 40 0 0 1 77-6 31 31 0 0 1 1 62z" fill="#fff"/><path d="M120 100v26M120 143v1" stroke="#e8675f" stroke-width="9" stroke-linecap="round"/>`
const pin = `<path d="M56 182l14-50 34 8 32-8 34 8 14 42z" fill="#fff"/><path d="M120 164c-12-16-36-36-36-64a36 36 0 0 1 72 0c0 28-24 48-36 64z" fill="#e8675f"/><circle cx="120" cy="100" r="14" fill="#fff"/>`

export const emptyViewPictures = {
  'qvapp/stores/nothing.svg': onGround(shop),
  'qvapp/stores/failed.svg': onGround(cloud),
  'qvapp/stores/nowhere.svg': onGround(pin),
}
