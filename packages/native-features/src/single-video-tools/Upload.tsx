import type { StyleProp, ViewStyle } from 'react-native';
import { DeclarationDialog } from '../components/sheets/DeclarationDialog';
import { getUploadVideoConfig } from '../core/config';
import { AlbumEntrance } from './AlbumEntrance';
import { ImportCard } from './ImportCard';
import { VIDEO_EXTRACTION } from './useVideoExtraction';
import { VideoLinkEntrance } from './VideoLinkEntrance';

export const REMAKE = 1;

/** Tools that say something else than the others about the video they take. */
const ADVICE: { [clipType: number]: { hints?: string[]; warnings?: string[] } | undefined } = {
  [REMAKE]: { warnings: ['请上传短剧解说视频，前20s需要有字幕'] },
  11: { hints: [] },
  12: { hints: [], warnings: ['动态水印和静态水印可一并去除', '功能内测中，建议上传10分钟内的视频'] },
};

type UploadProps = {
  clipType: number;
  onUpload: () => void;
  link: string;
  setLink: (link: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The import card of a tool that takes one video, or one link. */
export function Upload({ clipType, onUpload, link, setLink, containerStyle }: UploadProps) {
  const takesLink = clipType === VIDEO_EXTRACTION;
  return (
    <>
      <ImportCard mode={takesLink ? 'link' : 'local'} style={containerStyle}>
        {takesLink ? (
          <VideoLinkEntrance link={link} setLink={setLink} pastesOnTap isRoomy />
        ) : (
          <AlbumEntrance onPress={onUpload} {...ADVICE[clipType]} />
        )}
      </ImportCard>
      {clipType === REMAKE ? (
        <DeclarationDialog
          shownKey="VideoRemixDeclareModalShow"
          backgroundSource={getUploadVideoConfig().declareModalBackgroundSource}
        />
      ) : null}
    </>
  );
}
