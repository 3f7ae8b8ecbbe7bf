import Film from 'lucide-react-native/icons/film';
import { StyleSheet, View } from 'react-native';
import { BlockHeading } from '../../components/BlockHeading';
import { LinkField } from '../../components/LinkField';
import { SegmentSwitch } from '../../components/SegmentSwitch';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { COLORS, RADII } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { VideoInput } from '../../media/VideoInput';
import { findReferenceProblem, NO_REFERENCE, type ReferenceVideo } from './referenceVideo';

type ReferenceVideoInputProps = { value: ReferenceVideo; onChange: (reference: ReferenceVideo) => void };

const KINDS = [
  { id: 'file', name: '本地上传' },
  { id: 'link', name: '链接提取' },
] as const;

/** Selects the video to replicate, from the album or by its link. */
export const ReferenceVideoInput = ({ value, onChange }: ReferenceVideoInputProps) => (
  <View style={styles.block}>
    <BlockHeading icon={Film} title="爆款参考视频">
      <View style={styles.kinds}>
        <SegmentSwitch
          segments={KINDS}
          selectedId={value.kind}
          onSelect={(kind) => onChange(kind === 'link' ? { kind, link: '' } : NO_REFERENCE)}
        />
      </View>
    </BlockHeading>
    {value.kind === 'link' ? (
      <ReferenceLink link={value.link} onChange={(link) => onChange({ kind: 'link', link })} />
    ) : (
      <ReferenceFile value={value} onChange={onChange} />
    )}
  </View>
);

const ReferenceLink = ({ link, onChange }: { link: string; onChange: (link: string) => void }) => (
  <View style={styles.link}>
    <LinkField
      appendsOnPaste
      link={link}
      onChange={onChange}
      label="爆款视频链接"
      clearLabel="清空链接"
      hint="请输入或粘贴逗音等平台视频链接，视频超出15S的内容智能缩短"
    />
  </View>
);

type ReferenceFileProps = {
  value: Extract<ReferenceVideo, { kind: 'file' }>;
  onChange: (reference: ReferenceVideo) => void;
};

function ReferenceFile({ value: { video, coverUrl }, onChange }: ReferenceFileProps) {
  const abortSignal = useAbortSignal();

  async function selectVideo(picked: PickedMediaAsset) {
    const signal = abortSignal.current;
    const problem = await findReferenceProblem(picked);
    if (!signal || signal.aborted) return;
    if (problem) showToast(problem);
    else onChange({ kind: 'file', video: picked, coverUrl: '' });
  }

  return (
    <VideoInput
      video={video && { uri: video.uri, originUri: video.originUri, coverUri: coverUrl }}
      name="参考视频"
      hint="视频支持MOV、MP4等格式，文件大小不超过100M"
      onPick={selectVideo}
      onRemove={() => onChange(NO_REFERENCE)}
    />
  );
}

const styles = StyleSheet.create({
  block: { gap: rpx(20) },
  // On phones, the switch would otherwise take the whole row and hide the title.
  kinds: { width: rpx(360) },
  link: { padding: rpx(20), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
});
