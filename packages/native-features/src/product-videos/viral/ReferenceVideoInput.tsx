import Film from 'lucide-react-native/icons/film';
import VideoIcon from 'lucide-react-native/icons/video';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockHeading } from '../../components/BlockHeading';
import { LinkField } from '../../components/LinkField';
import { SegmentSwitch } from '../../components/SegmentSwitch';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { showToast } from '../../core/toast';
import { useSteady } from '../../core/useSteady';
import { useVisit } from '../../core/useVisit';
import { ImageOrAudioRollModal } from '../../media/ImageOrAudioRollModal';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { RemoveButton } from '../../media/RemoveButton';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { VideoThumbnailImage } from '../../media/VideoThumbnailImage';
import { appendLink, findReferenceProblem, NO_REFERENCE, type ReferenceVideo } from './referenceVideo';

type ReferenceVideoInputProps = { value: ReferenceVideo; onChange: (reference: ReferenceVideo) => void };

const KINDS = [
  { id: 'file', name: '本地上传' },
  { id: 'link', name: '链接提取' },
] as const;

/** Takes the video that a new one shall be like: from the album, or by its link. */
export const ReferenceVideoInput = ({ value, onChange }: ReferenceVideoInputProps) => (
  <View style={styles.block}>
    <BlockHeading icon={Film} title="爆款参考视频">
      <SegmentSwitch
        segments={KINDS}
        chosen={value.kind}
        onChoose={(kind) => onChange(kind === 'link' ? { kind, link: '' } : NO_REFERENCE)}
      />
    </BlockHeading>
    {value.kind === 'link' ? (
      <ReferenceLink link={value.link} onChange={(link) => onChange({ kind: 'link', link })} />
    ) : (
      <ReferenceFile value={value} onChange={onChange} />
    )}
  </View>
);

function ReferenceLink({ link, onChange }: { link: string; onChange: (link: string) => void }) {
  // The user may type on while the phone asks whether the app may read the clipboard.
  const paste = useSteady((pasted: string) => (pasted ? onChange(appendLink(link, pasted)) : showToast('剪贴板为空')));
  return (
    <View style={[styles.panel, styles.link]}>
      <LinkField
        link={link}
        onChange={onChange}
        onPaste={paste}
        label="爆款视频链接"
        clearLabel="清空链接"
        hint="请输入或粘贴逗音等平台视频链接，视频超出15S的内容智能缩短"
      />
    </View>
  );
}

type ReferenceFileProps = {
  value: Extract<ReferenceVideo, { kind: 'file' }>;
  onChange: (reference: ReferenceVideo) => void;
};

function ReferenceFile({ value: { video, coverUrl }, onChange }: ReferenceFileProps) {
  const [isPicking, setPicking] = useState(false);
  const visit = useVisit();

  async function take(picked: PickedMediaAsset) {
    const signal = visit.current;
    const problem = await findReferenceProblem(picked);
    if (!signal || signal.aborted) return;
    if (problem) showToast(problem);
    else onChange({ kind: 'file', video: picked, coverUrl: '' });
  }

  return (
    <View style={styles.panel}>
      {video ? (
        <>
          <VideoThumbnailImage
            isVideo
            uri={video.uri}
            originUri={video.originUri}
            coverUri={coverUrl}
            style={styles.picture}
          />
          <RemoveButton label="删除参考视频" onPress={() => onChange(NO_REFERENCE)} />
        </>
      ) : (
        <RequestPhotoPermission
          permission="videoRead"
          showAuthorizationPrompt
          accessibilityRole="button"
          accessibilityLabel="添加参考视频"
          style={styles.invitation}
          onPress={() => setPicking(true)}
        >
          <VideoIcon size={rpx(56)} color={COLORS.quietText} strokeWidth={1.5} />
          <Text style={styles.hint}>视频支持MOV、MP4等格式，文件大小不超过100M</Text>
        </RequestPhotoPermission>
      )}
      <ImageOrAudioRollModal
        mode="single"
        fileType="video"
        showImageRoll={isPicking}
        setShowImageRoll={setPicking}
        onImageSelected={take}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: rpx(20) },
  panel: { borderRadius: rpx(RADII.panel), overflow: 'hidden', backgroundColor: COLORS.panel },
  link: { padding: rpx(20) },
  picture: { height: rpx(318) },
  invitation: { height: rpx(200), alignItems: 'center', justifyContent: 'center', gap: rpx(16) },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
});
