/** Sample videos. `draw` returns the frame at a time in seconds, `lines` is the spoken text. */
import { ease, glow, gradient, interpolate, mixColours, ridge, subtitle, wave } from './drawing.mjs';

/**
 * `x` and `y` are the point where the wings meet. A positive `flap` lifts the wing tips above it
 * and a negative one lowers them: size 18 and flap 9 put the tips 18 to each side and 9 higher.
 */
const bird = (x, y, size, flap) =>
  `<path d="M${x - size} ${y - flap}Q${x - size / 2} ${y - size / 2 - flap} ${x} ${y}Q${x + size / 2} ${y - size / 2 - flap} ${x + size} ${y - flap}" fill="none" stroke="#3A2A5C" stroke-width="4" stroke-linecap="round"/>`;

const morning = {
  file: 'morning.mp4',
  filename: '山里的清晨.mp4',
  album: '相机',
  width: 540,
  height: 960,
  seconds: 8,
  frameRate: 15,
  notes: [0, 4, 7, 9, 7, 12, 9, 4],
  lines: [
    { from: 0.6, to: 3.8, text: '天还没亮，山就醒了' },
    { from: 4.2, to: 7.6, text: '走，上山采茶去' },
  ],
  // Size and subtitles are read through `this`, so `draw` has to be called on its object and can't
  // be passed on alone. The same holds for the other videos that show subtitles.
  draw(seconds) {
    const size = { width: this.width, height: this.height };
    // One value drives the sun, the sky, the hills and the mist, which keeps them in step.
    const light = ease(seconds, 0, 7);
    const sunY = interpolate(640, 330, light);
    // Ordered from back to front, because each hill is painted over the one before it. A larger
    // `top` is lower in the picture.
    const hills = [
      { top: 560, rise: 90, length: 110, seed: 1, colour: mixColours('#7A6BB0', '#E7A9C4', light) },
      { top: 660, rise: 80, length: 90, seed: 2, colour: mixColours('#55488F', '#A983C9', light) },
      { top: 770, rise: 60, length: 80, seed: 3, colour: mixColours('#3A3170', '#6D5AB4', light) },
      { top: 880, rise: 40, length: 70, seed: 4, colour: mixColours('#241D4E', '#40347F', light) },
    ];
    // The index sets the speed: the farthest hill stands still and the nearest moves 9 units per
    // second, which gives depth. Each band of mist follows its own hill, so the next hill covers
    // part of it.
    const drawnHills = hills.map(
      ({ colour, ...hill }, index) =>
        `<path d="${ridge({ ...size, ...hill, shift: seconds * 3 * index })}" fill="${colour}"/>
         <ellipse cx="${270 + wave(seconds, 16, index / 4) * 120}" cy="${hill.top + 50}" rx="360" ry="26" fill="#fff" opacity="${0.1 + 0.08 * light}"/>`,
    );
    // The sun comes before the hills so that they can hide it. The birds fly 46 units per second;
    // the foremost goes from x 168 to 536 in 8 seconds and is still inside the width of 540.
    return `<defs>${gradient('sky', [mixColours('#2B2357', '#7FB7F2', light), mixColours('#8A4E9E', '#FFD3B8', light)])}${glow('sun', '#FFF0C9')}</defs>
      <rect width="540" height="960" fill="url(#sky)"/>
      <circle cx="200" cy="${sunY}" r="190" fill="url(#sun)"/><circle cx="200" cy="${sunY}" r="52" fill="#FFF4DA"/>
      ${[0, 1, 2].map((index) => bird(60 + seconds * 46 + index * 54, 230 + index * 26 + wave(seconds, 3, index / 3) * 8, 18, wave(seconds, 0.7, index / 5) * 9)).join('')}
      ${drawnHills.join('')}
      ${subtitle(size, seconds, this.lines)}`;
  },
};

/**
 * Turns around `x`, `y`, the upper end of the cord, so the lantern swings like a hanging one. The
 * caller must define the gradient "lamp" in the same drawing.
 */
const lantern = (x, y, swing) => `<g transform="rotate(${swing} ${x} ${y})">
  <circle cx="${x}" cy="${y + 62}" r="90" fill="url(#lamp)"/>
  <path d="M${x} ${y}v34" stroke="#2A1B33" stroke-width="4"/>
  <rect x="${x - 28}" y="${y + 34}" width="56" height="52" rx="24" fill="#F0443E"/>
  <rect x="${x - 20}" y="${y + 38}" width="12" height="44" rx="6" fill="#FF8A6B"/>
  <path d="M${x} ${y + 86}v20" stroke="#F7C65B" stroke-width="5" stroke-linecap="round"/></g>`;

/**
 * The height of 430 - top puts the foot of every wall at y 430, where the ground of the lane
 * begins: top 190 gives 240. The window starts at 36% of the width and is 28% wide, so its bar at
 * 50% is in the middle.
 */
const house = (x, width, top, lit) => `<rect x="${x}" y="${top}" width="${width}" height="${430 - top}" fill="#CFCBE2"/>
  <path d="M${x - 26} ${top + 8}Q${x + width / 2} ${top - 66} ${x + width + 26} ${top + 8}Z" fill="#7D6EC2"/>
  <path d="M${x - 26} ${top + 8}Q${x + width * 0.2} ${top - 34} ${x + width * 0.46} ${top - 28}" fill="none" stroke="#B3A6EA" stroke-width="6" stroke-linecap="round"/>
  <rect x="${x + width * 0.36}" y="${top + 50}" width="${width * 0.28}" height="58" rx="6" fill="${lit ? '#FFD27A' : '#57507A'}"/>
  <path d="M${x + width / 2} ${top + 50}v58" stroke="#2C2547" stroke-width="4"/>`;

const lane = {
  file: 'lane.mp4',
  filename: '雨巷.mp4',
  album: '相机',
  width: 960,
  height: 540,
  seconds: 12,
  frameRate: 15,
  notes: [9, 7, 4, 2, 4, 0],
  lines: [
    { from: 1, to: 5, text: '这场雨，下了整整三天' },
    { from: 6, to: 11, text: '她说过，雨停了就回来' },
  ],
  draw(seconds) {
    const size = { width: this.width, height: this.height };
    const walkerX = interpolate(-60, 1020, seconds / this.seconds);
    // Moves the legs in opposite directions and also lifts the walker. `Math.abs` below makes the
    // body rise for a step to either side.
    const step = wave(seconds, 0.9);
    // The multiplications scatter the drops without random numbers, so every frame finds the same
    // drops again. Each falls 620 units per second and returns to the top after 600. Subtracting
    // 40 lets it enter from above the picture: drop 1 starts at x 173, y 58, and is at y 78 one
    // second later.
    const drops = Array.from({ length: 60 }, (_, index) => {
      const x = (index * 173.3) % 980;
      const y = ((index * 97.7 + seconds * 620) % 600) - 40;
      return `M${x.toFixed(0)} ${y.toFixed(0)}l-6 26`;
    });
    // The lanterns hang in the middle of the gaps between the houses: the first house ends at 220
    // and the second begins at 270, which gives 245. The rain is painted after the walker and so
    // falls in front.
    return `<defs>${gradient('sky', ['#1B1636', '#4B3F7C'])}${gradient('ground', ['#5A4F86', '#28214A'])}${glow('lamp', '#FF9A5C')}</defs>
      <rect width="960" height="540" fill="url(#sky)"/>
      ${house(20, 200, 190, true)}${house(270, 170, 230, false)}${house(490, 220, 170, true)}${house(760, 180, 215, false)}
      <rect y="430" width="960" height="110" fill="url(#ground)"/>
      ${[245, 465, 735].map((x, index) => `<ellipse cx="${x}" cy="470" rx="70" ry="12" fill="#FF9A5C" opacity=".28"/>${lantern(x, 196 + (index % 2) * 26, wave(seconds, 4, index / 3) * 6)}`).join('')}
      <g transform="translate(${walkerX.toFixed(1)} ${(Math.abs(step) * -5).toFixed(1)})">
        <path d="M-9 418L${-9 + step * 12} 452M9 418L${9 - step * 12} 452" stroke="#241B40" stroke-width="9" stroke-linecap="round"/>
        <path d="M-24 424Q-20 346 0 340Q20 346 24 424Z" fill="#3CB7D9"/><circle cy="326" r="17" fill="#F6D5C0"/>
        <path d="M10 350V262" stroke="#241B40" stroke-width="5" stroke-linecap="round"/>
        <path d="M-62 300Q10 200 82 300Q58 288 34 300Q10 288 -14 300Q-38 288 -62 300Z" fill="#F533FE"/>
        <path d="M-62 300Q-30 236 10 250Q-12 270 -14 300Q-38 288 -62 300Z" fill="#FF8BFF"/></g>
      <path d="${drops.join('')}" stroke="#C9D8FF" stroke-width="2.5" stroke-linecap="round" opacity=".45" fill="none"/>
      ${subtitle(size, seconds, this.lines)}`;
  },
};

/**
 * `breath` lifts the top of the body more than it lowers the bottom: 14 moves the top from y 302
 * to 281 and the bottom from 458 to 465. All parts of the face move by half of `breath`, so they
 * stay together. `openness` goes from 0 to 1 and scales the eyes; at 0.1 or less a curve replaces
 * them, as the ellipse would be almost flat.
 */
const cat = (
  breath,
  tail,
  openness,
) => `<path d="M392 ${404 - breath}C486 ${400 - breath} ${470 + tail} 300 ${430 + tail} 292" fill="none" stroke="#F2A65A" stroke-width="34" stroke-linecap="round"/>
  <ellipse cx="282" cy="${380 - breath / 2}" rx="150" ry="${78 + breath}" fill="#F7B66C"/>
  <path d="M300 ${306 - breath}q14 24 4 46M344 ${318 - breath}q12 22 2 40" stroke="#E08B3E" stroke-width="12" stroke-linecap="round" fill="none"/>
  <path d="M98 ${262 - breath / 2}L106 ${196 - breath / 2}L156 ${234 - breath / 2}ZM228 ${262 - breath / 2}L222 ${196 - breath / 2}L172 ${234 - breath / 2}Z" fill="#F7B66C" stroke="#F7B66C" stroke-width="18" stroke-linejoin="round"/>
  <ellipse cx="164" cy="${302 - breath / 2}" rx="90" ry="76" fill="#FBC684"/>
  ${[126, 202]
    .map((x) =>
      openness > 0.1
        ? `<ellipse cx="${x}" cy="${298 - breath / 2}" rx="11" ry="${15 * openness}" fill="#3A2748"/><circle cx="${x - 4}" cy="${293 - breath / 2}" r="${4 * openness}" fill="#fff"/>`
        : `<path d="M${x - 15} ${298 - breath / 2}q15 12 30 0" fill="none" stroke="#3A2748" stroke-width="6" stroke-linecap="round"/>`,
    )
    .join('')}
  <path d="M156 ${322 - breath / 2}h16l-8 9Z" fill="#E7687C" stroke="#E7687C" stroke-width="5" stroke-linejoin="round"/>`;

const nap = {
  file: 'nap.mp4',
  filename: '打盹的猫.mp4',
  album: '相机',
  width: 540,
  height: 540,
  seconds: 6,
  frameRate: 15,
  notes: [0, 2, 4, 7, 4, 2],
  lines: [],
  draw(seconds) {
    // `age` runs from 0 to 1 in 3 seconds, and the letters are a third of that apart. While it
    // rises, a letter grows from 26 to 52 and fades to nothing, so its return to the start isn't
    // seen. Two full rounds fit into the 6 seconds.
    const letters = [0, 1, 2].map((index) => {
      const age = (seconds / 3 + index / 3) % 1;
      return `<text x="${240 + age * 70 + wave(age, 0.7) * 8}" y="${220 - age * 150}" font-family="Noto Sans CJK SC" font-weight="900" font-size="${26 + age * 26}" fill="#fff" opacity="${(1 - age) * 0.9}">z</text>`;
    });
    return `<defs>${gradient('wall', ['#6C5CE0', '#B98BEA'])}</defs><rect width="540" height="540" fill="url(#wall)"/>
      <path d="M0 0H210L90 540H0Z" fill="#fff" opacity=".12"/><ellipse cx="272" cy="462" rx="236" ry="52" fill="#3F2F86" opacity=".5"/>
      <rect x="52" y="400" width="440" height="72" rx="36" fill="#3CC9E4"/><rect x="76" y="410" width="250" height="14" rx="7" fill="#A6F1FB"/>
      ${cat(7 + wave(seconds, 3) * 7, wave(seconds, 3, 0.2) * 14, 0)}${letters.join('')}`;
  },
};

const noodles = {
  file: 'noodles.mp4',
  filename: '一碗热面.mp4',
  album: '下载',
  width: 540,
  height: 720,
  seconds: 5,
  frameRate: 15,
  notes: [4, 7, 9, 12, 9],
  lines: [],
  draw(seconds) {
    // Shared by the noodles and the chopsticks, which would come apart if only one of them used
    // it.
    const lift = 90 + wave(seconds, 2.5, -0.25) * 60;
    // Only the upper ends move; the lower ones stay in the soup at y 432. They are 13 apart at the
    // top and 18 at the bottom, so the strands fan out.
    const strands = [0, 1, 2, 3, 4].map(
      (index) =>
        `<path d="M${276 + index * 13} ${420 - lift}Q${268 + index * 13 + wave(seconds, 1.2, index / 5) * 10} ${440 - lift / 2} ${250 + index * 18} 432" fill="none" stroke="${index % 2 ? '#FFE3A1' : '#FFD27A'}" stroke-width="9" stroke-linecap="round"/>`,
    );
    // The sine makes the opacity 0 at both ends of `age` and 0.4 in the middle, so steam appears
    // and disappears softly while it rises by 170.
    const steam = [0, 1, 2].map((index) => {
      const age = (seconds / 2.5 + index / 3) % 1;
      const x = 170 + index * 90;
      return `<path d="M${x} ${380 - age * 170}q${26 * wave(age, 1)} -34 0 -68t0 -60" fill="none" stroke="#fff" stroke-width="16" stroke-linecap="round" opacity="${Math.sin(age * Math.PI) * 0.4}"/>`;
    });
    return `<defs>${gradient('wall', ['#FF9A76', '#FFD9A8'])}${gradient('bowl', ['#4E7BEF', '#2C3FA8'], 'x1="0" y1="0" x2="1" y2="1"')}</defs>
      <rect width="540" height="720" fill="url(#wall)"/><path d="M0 560H540V720H0Z" fill="#B4593C"/><ellipse cx="270" cy="626" rx="190" ry="26" fill="#7C3524" opacity=".6"/>
      <ellipse cx="270" cy="430" rx="196" ry="56" fill="#E9EEFF"/><ellipse cx="270" cy="434" rx="172" ry="44" fill="#E88A3A"/>
      <circle cx="176" cy="432" r="30" fill="#fff"/><circle cx="176" cy="432" r="15" fill="#FFB52E"/>
      <path d="M372 416q20 -14 40 4M366 440q26 -12 50 2" stroke="#4FA65B" stroke-width="10" stroke-linecap="round" fill="none"/>
      ${strands.join('')}
      <path d="M262 ${430 - lift}L500 ${300 - lift}M270 ${410 - lift}L490 ${268 - lift}" stroke="#7A3B2E" stroke-width="11" stroke-linecap="round"/>
      <path d="M74 432Q90 610 200 622H340Q450 610 466 432Q420 486 270 486Q120 486 74 432Z" fill="url(#bowl)"/>
      <path d="M102 486Q124 580 190 598" stroke="#9CB8FF" stroke-width="12" stroke-linecap="round" fill="none"/>${steam.join('')}`;
  },
};

const blink = {
  file: 'blink.mp4',
  filename: '一眨眼.mp4',
  album: '下载',
  width: 360,
  height: 640,
  seconds: 1,
  frameRate: 15,
  notes: [12],
  lines: [],
  draw(seconds) {
    // The eyes are fully open until 0.25 seconds, shut at 0.5 and fully open again from 0.75; at
    // 0.4 the value is 0.4. The limit of 1 keeps them from growing larger, as the product is 2 at
    // the start. Scaled and moved, the head fills the left of the picture and the body runs out of
    // it on the right.
    return `<defs>${gradient('wall', ['#2BC4D8', '#5436FE'])}</defs><rect width="360" height="640" fill="url(#wall)"/>
      <g transform="translate(-110 60) scale(1.35)">${cat(4, 0, Math.min(1, Math.abs(seconds - 0.5) * 4))}</g>`;
  },
};

const train = {
  file: 'train.mp4',
  filename: '回家的列车.mp4',
  album: '相机',
  width: 640,
  height: 360,
  seconds: 75,
  frameRate: 8,
  notes: [0, 4, 7, 12, 9, 7, 4, 2],
  lines: [
    { from: 2, to: 9, text: '第一集：离开城市的那天' },
    { from: 14, to: 22, text: '妈，我买到票了' },
    { from: 30, to: 38, text: '窗外的颜色，一点点变暖' },
    { from: 50, to: 58, text: '家里的灯，还亮着' },
    { from: 66, to: 73, text: '未完待续' },
  ],
  draw(seconds) {
    const size = { width: this.width, height: this.height };
    // Dusk has to end at the second where night begins, here 45. `colour` changes to its second
    // pair of colours there, and both pairs meet in the evening colour, so no jump is seen.
    const dusk = ease(seconds, 10, 45);
    const night = ease(seconds, 45, 70);
    const colour = (day, evening, dark) =>
      night > 0 ? mixColours(evening, dark, night) : mixColours(day, evening, dusk);
    const tree = (x) =>
      `<path d="M${x} 300v-34" stroke="${colour('#6B4A3A', '#4A2F4E', '#17122E')}" stroke-width="7"/><circle cx="${x}" cy="250" r="25" fill="${colour('#4FAE7B', '#7B4D8E', '#1D1840')}"/>`;
    // The modulus must be the number of trees times their distance, 4 × 210 = 840, to keep the
    // distances equal when one returns. Adding 7000 keeps the value positive up to the end, where
    // 75 × 60 = 4500 is subtracted, because the remainder of a negative number is negative.
    // Subtracting 100 puts the return outside the picture.
    const trees = Array.from({ length: 4 }, (_, index) => tree(((index * 210 - seconds * 60 + 7000) % 840) - 100));
    // Works like the trees, with 5 × 170 = 850. The speed of 22 is that of the nearer ridge below,
    // so the houses seem to stand on it.
    const windows = Array.from({ length: 5 }, (_, index) => {
      const x = ((index * 170 - seconds * 22 + 4000) % 850) - 100;
      return `<path d="M${x} 262v-26l24 -16l24 16v26Z" fill="${colour('#F7EFE6', '#C98BA8', '#2A2352')}"/><rect x="${x + 17}" y="240" width="14" height="14" rx="2" fill="${colour('#8FB7D9', '#FFD27A', '#FFD27A')}"/>`;
    });
    // The wall of the carriage is one path with a hole for the window, which `evenodd` leaves
    // unpainted. It has to come after the landscape, to cover its edges, and before the subtitle.
    // One disc sinks with `dusk` and fades out as the other rises with `night`.
    return `<defs>${gradient('sky', [colour('#7CC4F5', '#5B3F9E', '#0F0B26'), colour('#E3F4FF', '#FF9E7A', '#2B2357')])}${glow('sun', '#FFF0C9')}</defs>
      <rect width="640" height="360" fill="url(#sky)"/>
      <circle cx="170" cy="${interpolate(80, 250, dusk)}" r="80" fill="url(#sun)" opacity="${1 - night}"/>
      <circle cx="430" cy="${interpolate(260, 80, night)}" r="22" fill="#FFF6DC" opacity="${night}"/>
      <path d="${ridge({ ...size, top: 210, rise: 46, length: 90, seed: 2, shift: seconds * 6 })}" fill="${colour('#A8CBE8', '#8A5FA8', '#1E1842')}"/>
      <path d="${ridge({ ...size, top: 256, rise: 20, length: 120, seed: 5, shift: seconds * 22 })}" fill="${colour('#8FD3A0', '#6E4890', '#191437')}"/>
      ${windows.join('')}<rect y="262" width="640" height="98" fill="${colour('#6CBF86', '#563878', '#130F2C')}"/>${trees.join('')}
      <path d="M0 0H640V360H0ZM34 50V288Q34 318 64 318H576Q606 318 606 288V50Q606 24 576 24H64Q34 24 34 50Z" fill="#241D45" fill-rule="evenodd"/>
      <path d="M64 24H576Q606 24 606 50" fill="none" stroke="#6F5FC4" stroke-width="5" stroke-linecap="round"/>
      ${subtitle(size, seconds, this.lines)}`;
  },
};

export const albumVideos = [morning, lane, nap, noodles, blink, train];
