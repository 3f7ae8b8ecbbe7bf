import type { BackgroundMusicItem, VoiceGroup, VoiceItem, VolumeDefaults } from '../core/api/creationConfigApi';
import { findSame } from '../core/utils/findSame';
import type { VolumeSetting } from './sheets/VolumeModal';

/** The voices and tracks that a tool offers. */
export type SoundOptions = {
  voices?: readonly VoiceGroup[];
  tracks?: readonly BackgroundMusicItem[];
  volume?: VolumeDefaults;
};

/** The settings that most tools have in common. */
export type ToolSettings = {
  voice?: VoiceItem;
  isMusicOn: boolean;
  music?: BackgroundMusicItem;
  volumes?: VolumeSetting;
  /** A declaration for the video, for example that its story is fictional. */
  statement: string;
  /** The name of the drama or novel. */
  title: string;
};

export const getDefaultSound = ({ voices, tracks, volume }: SoundOptions) => ({
  voice: voices?.[0]?.list[0],
  music: tracks?.[0],
  volumes: { musicVolume: volume?.default_music_volume ?? 0, voiceVolume: volume?.default_voice_volume },
});

const identifyTrack = ({ music_name, audio_link }: BackgroundMusicItem) => ({ name: music_name, url: audio_link });

/** Replaces the track with the same one of the service's current list, as the previous URL may have expired. */
export function updateTrack<Settings extends { music?: BackgroundMusicItem }>(
  settings: Settings,
  tracks: readonly BackgroundMusicItem[] = [],
): Settings {
  const current = settings.music && findSame(tracks, identifyTrack, identifyTrack(settings.music));
  return current ? { ...settings, music: current } : settings;
}

export const getTrackUrl = ({ isMusicOn, music }: ToolSettings) => (isMusicOn && music?.audio_link) || '';
export const getMusicVolume = ({ isMusicOn, volumes }: ToolSettings, defaultVolume = 0.3) =>
  ((isMusicOn && volumes?.musicVolume) || defaultVolume).toFixed(1);
export const getVoiceVolume = ({ volumes }: ToolSettings) => volumes?.voiceVolume || 2;
/** Returns an empty text for the option without a declaration, whose wording differs between the lists. */
export const getDeclaration = ({ statement }: Pick<ToolSettings, 'statement'>) =>
  statement.includes('不添加') ? '' : statement;
export const quoteTitle = ({ title }: Pick<ToolSettings, 'title'>) => title && `《${title}》`;
