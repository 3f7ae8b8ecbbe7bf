import { area, at, box, bust, dot, flame, GOLD, HAIR, heart, line, RED, SKIN, soft, spark } from './shapes.mjs';

/** Covers of comic dramas, 220 by 304. The app shows the title over the lowest fifth, so it has few details. */
const WIDTH = 220;
const HEIGHT = 304;

const sky = (id, colours) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

const moon = (x, y, radius, colour = '#FFF3D2') =>
  dot(x, y, radius * 1.9, colour, 'opacity=".1"') +
  dot(x, y, radius * 1.4, colour, 'opacity=".16"') +
  dot(x, y, radius, colour);
const peaks = (y, colour, shift = 0) =>
  area(
    `M${-60 + shift} ${HEIGHT}L${20 + shift} ${y}L${58 + shift} ${y + 46}L${108 + shift} ${y - 26}L${164 + shift} ${y + 52}L${206 + shift} ${y + 8}L${300 + shift} ${HEIGHT}Z`,
    colour,
  );
const cloud = (x, y, size, colour = '#FFFFFF', opacity = 0.5) =>
  at(
    x,
    y,
    size,
    `<g fill="${colour}" opacity="${opacity}">${box(-40, -6, 80, 14, 7, colour)}${dot(-14, -8, 13, colour)}${dot(8, -12, 16, colour)}</g>`,
  );
const roof = (x, y, size, colour, light) =>
  at(
    x,
    y,
    size,
    `${soft('M-62 0Q-30-4-14-26H14Q30-4 62 0L46 10H-46Z', colour, 4)}${box(-36, 10, 72, 60, 0, colour)}${[-22, 0, 22].map((column) => box(column - 6, 20, 12, 22, 3, light)).join('')}`,
  );
const lantern = (x, y, size = 1) =>
  at(
    x,
    y,
    size,
    `${line('M0-30V-14', GOLD, 2)}<ellipse rx="13" ry="15" fill="${RED}"/><ellipse rx="5" ry="15" fill="#FF9D7A" opacity=".6"/>${line('M-6-15H6M-6 15H6', GOLD, 4)}${line('M0 17V28', GOLD, 2.5)}`,
  );
const towers = (colour, light, heights) =>
  heights
    .map((height, index) => {
      const x = index * 32 - 4;
      const windows = [8, 19].flatMap((left) =>
        [0, 1, 2, 3, 4].map((floor) =>
          (index * 3 + floor * 5 + left) % 4 ? box(x + left, 304 - height + 12 + floor * 17, 6, 8, 1.5, light) : '',
        ),
      );
      return box(x, HEIGHT - height, 30, height, 3, colour) + windows.join('');
    })
    .join('');
/** Distributes drawings evenly, but without a visible pattern. */
const scatter = (count, draw) =>
  Array.from({ length: count }, (_, index) =>
    draw(Math.round(((index * 0.7549) % 1) * WIDTH), Math.round(((0.3 + index * 0.5698) % 1) * 200), index),
  ).join('');
const stars = scatter(22, (x, y, index) => dot(x, y, index % 5 ? 1.1 : 2, '#FFFFFF', 'opacity=".7"'));
const petals = (colour) =>
  scatter(15, (x, y, index) =>
    at(x, y, 0.6 + (index % 4) * 0.25, area('M0-6C6-4 6 4 0 7C-6 4-6-4 0-6Z', colour), index * 47),
  );
const rain = scatter(26, (x, y) => line(`M${x} ${y}l-5 18`, '#BFD8FF', 1.4, 'opacity=".45"'));
const snow = scatter(26, (x, y, index) => dot(x, y, 1.5 + (index % 3), '#FFFFFF', 'opacity=".85"'));
const rays = (x, y, colour) =>
  [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]
    .map((index) => at(x, y, 1, area('M0 0L-14-320H14Z', colour, 'opacity=".13"'), index * 30))
    .join('');

/** The collars, hats and other things below fit the default position and size of the hero's head. */
const hero = (coat, look, { x = 110, y = 152, size = 42 } = {}) => bust(x, y, size, coat, HEIGHT, look);
const collar = (colour, x = 110) =>
  soft(`M${x - 17} 205L${x} 236L${x + 17} 205L${x + 26} 211L${x} 256L${x - 26} 211Z`, colour, 3);
const crown =
  soft('M80 106L72 76L94 92L110 66L126 92L148 76L140 106Z', GOLD, 5) +
  dot(110, 88, 5, RED) +
  dot(90, 96, 3, '#FFFFFF') +
  dot(130, 96, 3, '#FFFFFF');
const hairpin = `${line('M78 116L148 96', GOLD, 5)}${dot(150, 95, 8, RED)}${dot(150, 95, 3, GOLD)}${line('M150 104V122', GOLD, 2.5)}${dot(150, 125, 3.5, RED)}`;
const ears = (coat, inside) =>
  soft('M70 118L64 66L100 96Z', coat, 7) +
  soft('M150 118L156 66L120 96Z', coat, 7) +
  soft('M76 106L74 84L90 97Z', inside, 3) +
  soft('M144 106L146 84L130 97Z', inside, 3);
const visor = `${box(64, 136, 92, 30, 14, '#3CEBFF', 'opacity=".82"')}${line('M76 144H112', '#FFFFFF', 4, 'opacity=".8"')}${box(54, 134, 14, 36, 7, '#5436FE')}${box(152, 134, 14, 36, 7, '#5436FE')}`;
const hat = (colour, band) =>
  soft('M74 112Q76 70 110 72Q144 70 146 112Z', colour, 4) +
  box(76, 98, 68, 11, 3, band) +
  box(50, 106, 120, 11, 6, colour);
const straw = `<ellipse cx="110" cy="112" rx="74" ry="14" fill="#E9BE6B"/>${soft('M76 108Q80 74 110 74Q140 74 144 108Z', '#F6D58C', 4)}${line('M76 104Q110 114 144 104', RED, 7)}`;
const helmet = `${soft('M64 138Q62 88 110 88Q158 88 156 138L146 118H74Z', '#B9C3D9', 5)}${line('M110 88V66', GOLD, 6)}${area('M110 70Q142 42 164 62Q142 64 110 78Z', RED)}${line('M66 128H154', GOLD, 5)}`;
const sword = at(
  182,
  216,
  1,
  `${soft('M-5 0L-4-148L0-162L4-148L5 0Z', '#DDF6FF', 2)}${line('M0-146V-4', '#7FD6F5', 2.5)}${line('M-16 2H16', GOLD, 8)}${line('M0 6V34', '#5B2E1E', 8)}`,
  16,
);

const poster = (colours, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}"><defs>${sky('sky', colours)}<filter id="shadow" x="-20%" y="-20%" width="140%" height="150%"><feDropShadow dx="2" dy="4" stdDeviation="5" flood-color="#0B0618" flood-opacity=".5"/></filter></defs>${box(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)')}${content}</svg>`;
const withShadow = (content) => `<g filter="url(#shadow)">${content}</g>`;

export const comics = {
  immortal: poster(
    ['#0F2A5C', '#2B6E9E', '#A9E3E6'],
    `${stars}${moon(54, 62, 26)}${peaks(190, '#6FB3C4')}${peaks(222, '#3D7E9C', -50)}${cloud(40, 196, 1.2)}${cloud(186, 174, 0.9)}${withShadow(sword)}${withShadow(hero('#F4FBFF', { hair: 'long', hairColour: '#E6EDF8' }) + collar('#6FC2DA') + hairpin)}`,
  ),
  empress: poster(
    ['#5A1030', '#D8433F', '#FFC46B'],
    `${rays(110, 150, '#FFE6A8')}${roof(30, 210, 1.1, '#7A1730', '#FFD36A')}${roof(196, 198, 1.2, '#7A1730', '#FFD36A')}${lantern(28, 44)}${lantern(192, 58, 0.8)}${withShadow(hero('#C61F3C', { hair: 'bob' }) + collar(GOLD) + crown)}`,
  ),
  ceo: poster(
    ['#0C0F2E', '#2F2C78', '#F08A8A'],
    `${stars}${towers('#1B1A4C', '#FFD98A', [120, 176, 146, 206, 132, 190, 150])}${withShadow(hero('#FFE3EC', { hair: 'long', hairColour: '#6B3A2E' }, { x: 152, y: 176, size: 33 }))}${withShadow(`${hero('#20242F', { hair: 'short' }, { x: 78, y: 158, size: 40 })}${collar('#FFFFFF', 78)}${soft('M73 214H83L87 264L78 276L69 264Z', RED, 3)}`)}`,
  ),
  campus: poster(
    ['#8FD3FF', '#D9F0FF', '#FFD9E6'],
    `${cloud(56, 60, 1.3, '#FFFFFF', 0.9)}${cloud(186, 92, 0.9, '#FFFFFF', 0.9)}${area('M0 236Q110 196 220 236V304H0Z', '#9BD8A0')}${dot(16, 92, 44, '#FF9EC0')}${dot(60, 70, 30, '#FFB7D1')}${dot(0, 130, 30, '#FFB7D1')}${petals('#FF8FB5')}${withShadow(hero('#2E4A86', { hair: 'bob', hairColour: '#4A2F2A', mood: 'open' }) + collar('#FFFFFF') + soft('M98 236L110 244L122 236V254L110 246L98 254Z', RED, 4))}`,
  ),
  system: poster(
    ['#12062E', '#4A12A0', '#F533FE'],
    `${[0, 1, 2, 3, 4, 5].map((row) => line(`M0 ${206 + row * row * 4}H220`, '#3CEBFF', 1.6, 'opacity=".6"')).join('')}${[-7, -5, -3, -1, 1, 3, 5, 7].map((column) => line(`M${110 + column * 8} 206L${110 + column * 46} 304`, '#3CEBFF', 1.6, 'opacity=".6"')).join('')}${dot(110, 140, 78, '#FF7AC8', 'opacity=".5"')}${dot(110, 140, 62, '#FFD36A', 'opacity=".5"')}${withShadow(hero('#1E1450', { hair: 'short', hairColour: '#2FD3FF' }) + collar('#F533FE') + visor)}${box(150, 40, 54, 34, 8, '#3CEBFF', 'opacity=".25"')}${line('M160 52H194M160 62H182', '#FFFFFF', 4)}`,
  ),
  dragon: poster(
    ['#1E0A1C', '#8E1F2A', '#FF9A3C'],
    `${peaks(176, '#4E1424')}${flame(34, 216, 96, '#FF7A2E')}${flame(36, 228, 60, GOLD)}${flame(190, 206, 120, '#FF5A2E')}${flame(190, 224, 74, GOLD)}${scatter(16, (x, y, index) => dot(x, y + 20, 1 + (index % 3), '#FFC46B'))}${withShadow(`${soft('M76 112L58 60L92 96Z', '#FFE1B0', 5)}${soft('M144 112L162 60L128 96Z', '#FFE1B0', 5)}${hero('#3B0F18', { hair: 'short', hairColour: '#D6202E' })}${collar('#FF9A3C')}`)}`,
  ),
  tavern: poster(
    ['#2A1430', '#8A3B3A', '#F7B267'],
    `${lantern(40, 46, 1.1)}${lantern(180, 46, 1.1)}${lantern(110, 28, 0.7)}${roof(110, 190, 2, '#5B2430', '#FFD98A')}${withShadow(hero('#F2E2C6', { hair: 'bun', mood: 'open' }) + collar('#C85A3C'))}${withShadow(`${area('M62 238H158Q156 286 110 286Q64 286 62 238Z', '#3D63C9')}<ellipse cx="110" cy="238" rx="48" ry="11" fill="#FFE2A2"/>`)}${line('M92 226q-6-9 0-17M128 226q-6-9 0-17', '#FFFFFF', 4, 'opacity=".7"')}`,
  ),
  healer: poster(
    ['#0E3B36', '#3C9B7C', '#DDF5C4'],
    `${[14, 44, 178, 206].map((x) => line(`M${x} 0V304`, '#2C7A5E', 9) + [40, 110, 180, 250].map((y) => line(`M${x - 5} ${y + x / 4}H${x + 5}`, '#DDF5C4', 2.5)).join('')).join('')}${petals('#BFEFA0')}${moon(110, 120, 70, '#F4FFDF')}${withShadow(hero('#E9FBF0', { hair: 'long' }) + collar('#4FB58B') + hairpin)}`,
  ),
  general: poster(
    ['#20304A', '#7C5B5E', '#F2B880'],
    `${peaks(206, '#4A3B48')}${[24, 192].map((x) => `${line(`M${x} 300V84`, '#3A2A30', 5)}${area(`M${x} 88Q${x + 24} 78 ${x + 46} 96L${x + 34} 116L${x + 46} 138Q${x + 22} 128 ${x} 138Z`, RED)}`).join('')}${withShadow(hero('#5A6684', { hair: 'short' }) + collar(RED) + helmet)}`,
  ),
  fox: poster(
    ['#160F3A', '#4B2E8C', '#E58FB8'],
    `${stars}${moon(110, 106, 74, '#FFE7C2')}${area('M146 260Q210 250 200 176Q176 190 170 214Q150 226 146 260Z', '#FF9A5A')}${area('M200 176Q176 190 172 206Q196 206 200 176Z', '#FFFFFF')}${petals('#FFC2D8')}${withShadow(ears('#FF9A5A', '#FFE0D0') + hero('#FFF0F4', { hair: 'long', hairColour: '#F08A4B' }) + collar('#E0567E'))}`,
  ),
  space: poster(
    ['#070A24', '#1E2C7A', '#4FB0E8'],
    `${stars}${dot(176, 66, 34, '#F2A65A')}${area('M142 60Q176 48 210 62Q176 74 142 60Z', '#FFD9A0', 'opacity=".7"')}${line('M126 84Q176 44 220 50', '#FFE9C4', 5, 'opacity=".8"')}${dot(28, 128, 14, '#B58BFF')}${area('M0 262Q110 224 220 262V304H0Z', '#2B3F96')}${withShadow(`${dot(110, 152, 64, '#DCE8FF')}${dot(110, 152, 54, '#1A2458')}${hero('#F1F5FF', { hair: 'short' }, { size: 38 })}${dot(110, 152, 54, '#7FD6F5', 'opacity=".16"')}${line('M76 120Q88 104 106 102', '#FFFFFF', 6, 'opacity=".75"')}`)}`,
  ),
  detective: poster(
    ['#101828', '#2E4260', '#7D93A8'],
    `${towers('#1A2638', '#FFCF70', [150, 110, 180, 128, 164, 116, 190])}${rain}${area('M186 62L120 304H240Z', '#FFE9A8', 'opacity=".22"')}${line('M186 300V66Q186 54 174 54', '#0C1220', 6)}${dot(172, 60, 8, '#FFE9A8')}${withShadow(hero('#8A5F3C', { hair: 'short', skin: SKIN }) + collar('#5E3D26') + hat('#6E4A2E', '#2B1C12'))}`,
  ),
  farm: poster(
    ['#6EC6F0', '#C8EEFF', '#FFF2B8'],
    `${dot(176, 58, 26, '#FFE27A')}${cloud(62, 62, 1.2, '#FFFFFF', 0.9)}${area('M0 214Q60 186 120 210T220 200V304H0Z', '#8CCB6A')}${area('M0 244Q80 220 220 248V304H0Z', '#5DA850')}${[20, 44, 176, 200].map((x) => `${line(`M${x} 270V236`, '#3F7A36', 4)}${dot(x, 230, 9, '#FF8A3C')}`).join('')}${withShadow(hero('#E8645A', { hair: 'bob', mood: 'open' }) + collar('#FFF6DF') + straw)}`,
  ),
  treasure: poster(
    ['#FFB8C9', '#FFE0D6', '#FFF6E6'],
    `${rays(110, 170, '#FFFFFF')}${heart(40, 70, 16, '#FF7F9E')}${heart(188, 56, 12, '#FF9DB4')}${spark(176, 110, 10, GOLD)}${spark(36, 126, 8, GOLD)}${withShadow(hero('#7B5CFF', { hair: 'long' }, { x: 82, y: 142, size: 38 }))}${withShadow(hero('#FFD36A', { hair: 'baby', mood: 'open' }, { x: 150, y: 196, size: 31 }))}`,
  ),
  frost: poster(
    ['#2A3E8C', '#7FB2F0', '#EAF7FF'],
    `${moon(168, 58, 22, '#F2FAFF')}${peaks(180, '#B9D8F7')}${peaks(216, '#DDEDFC', -46)}${snow}${withShadow(`${hero('#8FB8F2', { hair: 'long', hairColour: '#BFD4F7' })}${soft('M64 214Q110 188 156 214Q166 236 146 240Q110 220 74 240Q54 236 64 214Z', '#FFFFFF', 6)}${soft('M88 106L92 84L104 98L110 76L116 98L128 84L132 106Z', '#EAF7FF', 3)}${dot(110, 96, 4, '#5B8DEF')}`)}`,
  ),
  captain: poster(
    ['#24408E', '#F08A6B', '#FFD79A'],
    `${dot(110, 176, 56, '#FFF0C9', 'opacity=".85"')}${area('M0 214H220V304H0Z', '#24508E')}${[0, 1, 2, 3].map((row) => line(`M0 ${224 + row * 20}q14-9 28 0t28 0t28 0t28 0t28 0t28 0t28 0t28 0`, '#6FA8E8', 3, 'opacity=".7"')).join('')}${line('M24 74q8-8 15 0q8-8 15 0M168 52q7-7 13 0q7-7 13 0', HAIR, 3)}${withShadow(hero('#F7F4EE', { hair: 'short', hairColour: '#3A2A4C' }) + collar('#24408E') + soft('M66 116Q64 84 110 84Q156 84 154 116L110 108Z', '#24408E', 5) + line('M70 116Q110 104 150 116', GOLD, 6) + dot(110, 96, 7, GOLD))}`,
  ),
};
