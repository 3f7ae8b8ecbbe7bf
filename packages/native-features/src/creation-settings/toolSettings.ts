import type { BackgroundMusicItem, VoiceGroup, VoiceItem, VolumeDefaults } from '../core/api/creationConfigApi';
import type { VolumeSetting } from './sheets/VolumeModal';

/** What a tool offers to choose from. */
export type ToolOffer = {
  voices?: readonly VoiceGroup[];
  tracks?: readonly BackgroundMusicItem[];
  /** Where the volumes start. */
  volume?: VolumeDefaults;
};

/** What can be set on the pages of most tools. */
export type ToolSettings = {
  voice?: VoiceItem;
  isMusicOn: boolean;
  music?: BackgroundMusicItem;
  volumes?: VolumeSetting;
  /** What the video declares about itself. */
  statement: string;
  /** The name that the video goes by. */
  title: string;
};

/** The choices that are made before the user makes any. */
export const suggestSound = ({ voices, tracks, volume }: ToolOffer) => ({
  voice: voices?.[0]?.list[0],
  music: tracks?.[0],
  volumes: { musicVolume: volume?.default_music_volume ?? 0, voiceVolume: volume?.default_voice_volume },
});

export const getTrack = ({ isMusicOn, music }: ToolSettings) => (isMusicOn && music?.audio_link) || '';
export const getMusicVolume = ({ isMusicOn, volumes }: ToolSettings, usual = 0.3) =>
  ((isMusicOn && volumes?.musicVolume) || usual).toFixed(1);
export const getVoiceVolume = ({ volumes }: ToolSettings) => volumes?.voiceVolume || 2;
/** The sheet also offers to add none, in several wordings. */
export const getDeclaration = ({ statement }: Pick<ToolSettings, 'statement'>) =>
  statement.includes('不添加') ? '' : statement;
export const getBookTitle = ({ title }: Pick<ToolSettings, 'title'>) => title && `《${title}》`;
