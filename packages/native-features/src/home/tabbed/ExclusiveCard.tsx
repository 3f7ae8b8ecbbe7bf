import { Picture } from 'platform/src/picture/Picture';
import type { StyleProp, ViewStyle } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { bang } from '../../core/reports/bang';
import type { ToolIcon } from '../toolIcons';
import { postTabTool, type ReportedTool } from './toolEvents';

/** A tool shown as an image that contains its name. */
export type ExclusiveCardData = ReportedTool & {
  imageSource: ToolIcon;
  /** For screen readers, if there is no `toolName`. The statistics include only cards with a `toolName`. */
  title?: string;
  onPress: () => void;
};

function postClick(pageName: string, card: ExclusiveCardData) {
  if (card.toolName) postTabTool('click', pageName, card);
  // The cards of the comic feed have no `toolName`.
  else if (pageName === 'mangai' && card.taskType)
    bang({ actionID: 'click', type: 'function', pageName, column1: String(card.taskType) });
}

type ExclusiveCardProps = {
  card: ExclusiveCardData;
  pageName: string;
  contentFit: 'contain' | 'fill';
  style: StyleProp<ViewStyle>;
};

export function ExclusiveCard({ card, pageName, contentFit, style }: ExclusiveCardProps) {
  function press() {
    postClick(pageName, card);
    card.onPress();
  }
  return (
    <PressableDebounce
      accessibilityRole="button"
      accessibilityLabel={card.toolName ?? card.title}
      style={style}
      onPress={press}
    >
      <Picture source={card.imageSource} contentFit={contentFit} />
    </PressableDebounce>
  );
}
