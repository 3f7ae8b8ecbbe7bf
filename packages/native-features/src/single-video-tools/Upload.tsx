/*
 * Chooses the import card for a tool: a link input for video extraction, an album area for the
 * rest. The link and the album's opening belong to the parent, which shares them with the buttons
 * below the card. The remake tool also mounts a declaration dialog next to the card.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { DeclarationDialog } from '../components/sheets/DeclarationDialog';
import { getUploadVideoConfig } from '../core/config';
import { TASK_TYPES } from '../core/tools';
import { AlbumImportArea } from './AlbumImportArea';
import { ImportCard } from './ImportCard';
import { VideoLinkInput } from './VideoLinkInput';

/** Replaces the default hint for some tools. */
const HINTS: { [taskType: number]: { hints?: string[]; warnings?: string[] } | undefined } = {
  [TASK_TYPES.REMAKE]: { warnings: ['请上传短剧解说视频，前20s需要有字幕'] },
  [TASK_TYPES.WATERMARK]: { hints: [] },
  [TASK_TYPES.MOVING_WATERMARK_REMOVAL]: {
    hints: [],
    warnings: ['动态水印和静态水印可一并去除', '功能内测中，建议上传10分钟内的视频'],
  },
};

type UploadProps = {
  taskType: number;
  /**
   * Reached only through the album area, so it is not called for video extraction.
   */
  onUpload: () => void;
  link: string;
  setLink: (link: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The import card of a tool for a single video. */
export function Upload({ taskType, onUpload, link, setLink, containerStyle }: UploadProps) {
  // Fixes the mode for good. The card gets no `onModeChange`, so it shows one tab and the user
  // can't switch.
  const needsLink = taskType === TASK_TYPES.VIDEO_EXTRACTION;
  return (
    <>
      <ImportCard mode={needsLink ? 'link' : 'local'} style={containerStyle}>
        {needsLink ? (
          <VideoLinkInput link={link} setLink={setLink} pastesOnTap isLarge />
        ) : (
          <AlbumImportArea onPress={onUpload} {...HINTS[taskType]} />
        )}
      </ImportCard>
      {taskType === TASK_TYPES.REMAKE ? (
        <DeclarationDialog
          shownKey="VideoRemixDeclareModalShow"
          backgroundSource={getUploadVideoConfig().declareModalBackgroundSource}
        />
      ) : null}
    </>
  );
}
