import { processColor } from 'react-native';
import type { BackgroundMusicItem } from '../../core/api/creationConfigApi';
import { COLORS } from '../../core/theme/designTokens';
import { parseJson } from '../../core/utils/records';
import { flag, number, optional, read, record, text } from '../../core/utils/schema';
import { sampleAddress } from '../../creation-settings/sampleAddress';
import { toRollingText } from '../layOutText';

/** How a rolling text looks and sounds. */
export type RollingLayout = {
  text: string;
  /** The address of the picture behind the text. */
  background: string;
  color: string;
  isMusicOn: boolean;
  music?: BackgroundMusicItem;
  musicVolume: number;
};

const storedLayout = record({
  text: optional(text),
  volumeObj: optional(record({ musicVolume: number })),
  rollImg: optional(text),
  fontColor: optional(text),
  bgUrl: optional(record({ music_name: text, audio_link: text })),
  backgroundMusicSwitch: optional(flag),
});

/** What the service keeps with the task. Before the first edit that is only the text, still set as in the novel. */
export function readLayout(stored?: string): Partial<RollingLayout> {
  const layout = read(storedLayout, parseJson(stored));
  if (!layout) return {};
  const { text: written, rollImg, fontColor, bgUrl, backgroundMusicSwitch, volumeObj } = layout;
  if (!rollImg || !fontColor) return written ? { text: toRollingText(written) } : {};
  return {
    ...(written !== undefined && { text: written }),
    background: rollImg,
    color: fontColor,
    ...(bgUrl && { music: bgUrl }),
    ...(backgroundMusicSwitch !== undefined && { isMusicOn: backgroundMusicSwitch }),
    ...(volumeObj && { musicVolume: volumeObj.musicVolume }),
  };
}

const LIGHT_PAPER = '#F7EAD0';

/** The colour below the background image: the text stays readable while the image loads and after it fails. */
export function getPaperColor(textColor: string) {
  const color = Number(processColor(textColor) ?? 0);
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map((shift) => (color >> shift) & 0xff);
  const brightness = (0.299 * red + 0.587 * green + 0.114 * blue) / 0xff;
  return brightness > 0.5 ? COLORS.page : LIGHT_PAPER;
}

export const writeLayout = ({ text, background, color, isMusicOn, music, musicVolume }: RollingLayout) =>
  JSON.stringify({
    text,
    volumeObj: { musicVolume },
    rollImg: background,
    fontColor: color,
    bgUrl: music ?? null,
    backgroundMusicSwitch: isMusicOn,
    faceImg: sampleAddress('covers/rolling.jpg'),
  });
