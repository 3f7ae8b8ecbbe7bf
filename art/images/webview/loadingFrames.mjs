/** A light moves along the line below the leaf of our logo. Nothing else moves, which keeps the file small. */
const FRAMES = 20;
/**
 * Milliseconds per frame: 20 frames of 60 make a loop of 1.2 seconds.
 */
export const frameMs = 60;

/**
 * Centred in the 750 units of the drawing: 285 + 180 / 2 = 375.
 */
const LINE = { left: 285, width: 180 };
const LIGHT_WIDTH = 90;

function frame(progress, lineColour) {
  // At progress 0 the light is at 195 and ends where the line begins; at 1 it would be at 465,
  // just past the line. Both are clipped away, so the loop has no jump. The last frame has
  // progress 0.95 and puts the light at 451.5.
  const light = LINE.left - LIGHT_WIDTH + progress * (LINE.width + LIGHT_WIDTH);
  // The gradient "light" is fixed to the line, not to the moving rectangle, so the light changes
  // colour on its way. The clip path also rounds the ends of the line.
  return `
<svg xmlns="http://www.w3.org/2000/svg" width="750" height="300" viewBox="0 0 750 300">
  <defs>
    <linearGradient id="brand" gradientUnits="userSpaceOnUse" x1="140" y1="150" x2="420" y2="280">
      <stop offset="0" stop-color="#F533FE"/><stop offset=".51" stop-color="#5436FE"/><stop offset="1" stop-color="#3CEBFF"/>
    </linearGradient>
    <linearGradient id="light" gradientUnits="userSpaceOnUse" x1="${LINE.left}" y1="0" x2="${LINE.left + LINE.width}" y2="0">
      <stop offset="0" stop-color="#F65BFF"/><stop offset=".5" stop-color="#8B66FF"/><stop offset="1" stop-color="#3CEBFF"/>
    </linearGradient>
    <clipPath id="shade"><path d="M0 512V352C180 262 300 250 512 256V512Z"/></clipPath>
    <clipPath id="line"><rect x="${LINE.left}" y="226" width="${LINE.width}" height="6" rx="3"/></clipPath>
    <path id="leaf" d="M177 94Q337 122 434 238A28 28 0 0 1 434 274Q337 390 177 418A28 28 0 0 1 144 394Q122 256 144 118A28 28 0 0 1 177 94Z"/>
  </defs>
  <g transform="translate(302 52) scale(.285)">
    <use href="#leaf" fill="url(#brand)"/>
    <use href="#leaf" fill="#1D0A8C" fill-opacity=".42" clip-path="url(#shade)"/>
    <path d="M88 309C176 266 272 245 430 255C272 265 186 287 98 331A12 12 0 0 1 88 309Z" fill="#FFFFFF"/>
  </g>
  <g clip-path="url(#line)">
    <rect x="${LINE.left}" y="226" width="${LINE.width}" height="6" fill="${lineColour}"/>
    <rect x="${light}" y="226" width="${LIGHT_WIDTH}" height="6" rx="3" fill="url(#light)"/>
  </g>
</svg>`;
}

/** `lineColour`: the colour of the line without the light. */
export const drawFrames = (lineColour) =>
  Array.from({ length: FRAMES }, (_, index) => frame(index / FRAMES, lineColour));
