/**
 * Light moves through the leaf of our logo, from the stem to the tip. The leaf is dark at the start and at the end, so
 * the animation repeats smoothly. Only colours change, never the outline, which keeps the file small.
 */
const FRAMES = 24;
export const frameMs = 60;

const LEAF = { left: 132, right: 442 };
const LIGHT_WIDTH = 460;

function frame(progress) {
  const start = LEAF.left - LIGHT_WIDTH + progress * (LEAF.right - LEAF.left + LIGHT_WIDTH);
  return `
<svg xmlns="http://www.w3.org/2000/svg" width="70" height="70" viewBox="75 70 372 372">
  <defs>
    <linearGradient id="brand" gradientUnits="userSpaceOnUse" x1="140" y1="150" x2="420" y2="280">
      <stop offset="0" stop-color="#F533FE"/><stop offset=".51" stop-color="#6A4BFF"/><stop offset="1" stop-color="#3CEBFF"/>
    </linearGradient>
    <linearGradient id="night" gradientUnits="userSpaceOnUse" x1="${start}" y1="0" x2="${start + LIGHT_WIDTH}" y2="0">
      <stop offset="0" stop-color="#2E2650" stop-opacity=".7"/><stop offset=".4" stop-color="#2E2650" stop-opacity="0"/>
      <stop offset=".6" stop-color="#2E2650" stop-opacity="0"/><stop offset="1" stop-color="#2E2650" stop-opacity=".7"/>
    </linearGradient>
    <clipPath id="shade"><path d="M0 512V352C180 262 300 250 512 256V512Z"/></clipPath>
    <path id="leaf" d="M177 94Q337 122 434 238A28 28 0 0 1 434 274Q337 390 177 418A28 28 0 0 1 144 394Q122 256 144 118A28 28 0 0 1 177 94Z"/>
  </defs>
  <use href="#leaf" fill="url(#brand)"/>
  <use href="#leaf" fill="#1D0A8C" fill-opacity=".36" clip-path="url(#shade)"/>
  <use href="#leaf" fill="url(#night)"/>
  <path d="M88 309C176 266 272 245 430 255C272 265 186 287 98 331A12 12 0 0 1 88 309Z" fill="#FFFFFF"/>
</svg>`;
}

export const frames = Array.from({ length: FRAMES }, (_, index) => frame(index / FRAMES));
