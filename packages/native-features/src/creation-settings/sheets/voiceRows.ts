import type { VoiceGroup, VoiceItem } from '../../core/api/creationConfigApi';

const VOICES_PER_ROW = 3;

/** A row of the voice sheet: the name of a group, or up to three of its voices. */
type VoiceRow = { heading: string } | { voices: readonly VoiceItem[] };

export const toVoiceRows = (groups: readonly VoiceGroup[]): VoiceRow[] =>
  groups.flatMap(({ label_name, list: voices }) => {
    const rows: VoiceRow[] = [{ heading: label_name }];
    for (let start = 0; start < voices.length; start += VOICES_PER_ROW)
      rows.push({ voices: voices.slice(start, start + VOICES_PER_ROW) });
    return rows;
  });
