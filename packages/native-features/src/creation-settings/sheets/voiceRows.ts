import type { VoiceGroup, VoiceItem } from '../../core/api/creationConfigApi';

const VOICES_IN_A_ROW = 3;

/** A row of the voice picker: the name of a group, or up to three of its voices. */
type VoiceRow = { heading: string } | { voices: readonly VoiceItem[] };

export const toVoiceRows = (groups: readonly VoiceGroup[]): VoiceRow[] =>
  groups.flatMap(({ label_name, list: voices }) => {
    const rows: VoiceRow[] = [{ heading: label_name }];
    for (let at = 0; at < voices.length; at += VOICES_IN_A_ROW)
      rows.push({ voices: voices.slice(at, at + VOICES_IN_A_ROW) });
    return rows;
  });
