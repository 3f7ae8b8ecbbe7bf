import type { StyleProp, ViewStyle } from 'react-native';
import { DeclarationDialog } from '../components/sheets/DeclarationDialog';
import { getUploadVideoConfig } from '../core/config';
import { TASK_TYPES } from '../core/tools';
import { AlbumEntrance } from './AlbumEntrance';
import { ImportCard } from './ImportCard';
import { VideoLinkEntrance } from './VideoLinkEntrance';

/** Tools that say something else than the others about the video they take. */
const ADVICE: { [taskType: number]: { hints?: string[]; warnings?: string[] } | undefined } = {
  [TASK_TYPES.REMAKE]: { warnings: ['请上传短剧解说视频，前20s需要有字幕'] },
  [TASK_TYPES.WATERMARK]: { hints: [] },
  [TASK_TYPES.MOVING_WATERMARK_REMOVAL]: {
    hints: [],
    warnings: ['动态水印和静态水印可一并去除', '功能内测中，建议上传10分钟内的视频'],
  },
};

type UploadProps = {
  taskType: number;
  onUpload: () => void;
  link: string;
  setLink: (link: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The import card of a tool that takes one video, or one link. */
export function Upload({ taskType, onUpload, link, setLink, containerStyle }: UploadProps) {
  const takesLink = taskType === TASK_TYPES.VIDEO_EXTRACTION;
  return (
    <>
      <ImportCard mode={takesLink ? 'link' : 'local'} style={containerStyle}>
        {takesLink ? (
          <VideoLinkEntrance link={link} setLink={setLink} pastesOnTap isRoomy />
        ) : (
          <AlbumEntrance onPress={onUpload} {...ADVICE[taskType]} />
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
