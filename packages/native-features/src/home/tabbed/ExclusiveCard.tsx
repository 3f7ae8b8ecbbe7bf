import { Picture } from 'platform/src/picture/Picture';
import type { StyleProp, ViewStyle } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { bang } from '../../core/reports/bang';
import type { ToolIcon } from '../toolIcons';
import { postTabTool, type ReportedTool } from './toolEvents';

/** A tool that shows as a picture with its name in it. */
export type ExclusiveCardData = ReportedTool & {
  imageSource: ToolIcon;
  /** Read aloud where there is no `toolName`, which would be reported too. */
  title?: string;
  onPress: () => void;
};

function postClick(pageName: string, card: ExclusiveCardData) {
  if (card.toolName) postTabTool('click', pageName, card);
  // The cards of this feed come without names.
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
