import type { NumberOrText } from '../core/api/call';
import { PictureOption } from './PictureOption';
import { SidewaysRow } from './SidewaysRow';

type VideoStyle = { id: NumberOrText; name: string; cover_url: string };

export type StyleCardsProps = {
  list: readonly VideoStyle[];
  selectedId?: NumberOrText;
  onSelect: (style: VideoStyle) => void;
};

/** What a video may look like, one to choose by its picture. */
export const StyleCards = ({ list, selectedId, onSelect }: StyleCardsProps) => (
  <SidewaysRow accessibilityRole="radiogroup">
    {list.map((style) => (
      <PictureOption
        key={style.id}
        name={style.name}
        picture={style.cover_url}
        isChosen={style.id === selectedId}
        onPress={() => onSelect(style)}
      />
    ))}
  </SidewaysRow>
);
