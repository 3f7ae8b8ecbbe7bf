import BookOpenText from 'lucide-react-native/icons/book-open-text';
import FileMusic from 'lucide-react-native/icons/file-music';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Shuffle from 'lucide-react-native/icons/shuffle';
import { StyleSheet, View } from 'react-native';
import { useFormKey } from '../../account/useInitialParams';
import { BlockHeading } from '../../components/BlockHeading';
import { Header } from '../../components/Header';
import { LinearButton } from '../../components/LinearButton';
import { Page } from '../../components/Page';
import { PressableDebounce } from '../../components/PressableDebounce';
import { ScrollingForm } from '../../components/ScrollingForm';
import { SectionHeading } from '../../components/SectionHeading';
import { SegmentSwitch } from '../../components/SegmentSwitch';
import { ShortTextField } from '../../components/ShortTextField';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { AudioFileInput } from '../AudioFileInput';
import { SpeechInput } from '../SpeechInput';
import { type Source, useNewVoice } from './useNewVoice';
import { useReadingText } from './useReadingText';

const SOURCES: readonly { id: Source; name: string }[] = [
  { id: 'record', name: '录制声音' },
  { id: 'file', name: '选择音频文件' },
];

const RECORDING_TIPS = [
  '录制过程中，请保持环境安静',
  '录制的语气也会被克隆，建议按照期望的语气进行朗读',
  '录制时长需为 5-15 秒',
  '也可以不按照上述文本录制',
];
const UPLOAD_TIPS = ['仅支持 MP3、WAV 音频格式', '音频时长必须为 5-15 秒', '请确保音频清晰，无背景噪音'];

const DISABLED_COLORS = [COLORS.disabled, COLORS.disabled];

/** 定制声音: creates a voice from a recording or an audio file. */
export const VoiceCreateScreen = () => <NewVoiceForm key={useFormKey()} />;

function NewVoiceForm() {
  const voice = useNewVoice();
  const reading = useReadingText();
  const { source, recorder, canSave, isSaving } = voice;
  return (
    <Page header={<SourceHeader source={source} onChange={voice.selectSource} />}>
      <ScrollingForm
        // The form can't change while it is being saved.
        pointerEvents={isSaving ? 'none' : 'auto'}
        bottomOffset={rpx(120)}
        contentContainerStyle={styles.content}
      >
        {source === 'record' ? (
          <>
            <ReadingCard {...reading} />
            <Tips tips={RECORDING_TIPS} />
            <SpeechInput recorder={recorder} />
          </>
        ) : (
          <>
            <View style={styles.panel}>
              <AudioFileInput
                name="音频"
                value={voice.file}
                onChange={voice.setFile}
                renderTrigger={({ onPress }) => <FileCard onPress={onPress} />}
              />
            </View>
            <Tips tips={UPLOAD_TIPS} />
          </>
        )}
        {canSave || isSaving ? (
          <View style={styles.name}>
            <SectionHeading title="声音名称" />
            <ShortTextField text={voice.name} placeholder="请输入声音名称" onChange={voice.setName} />
          </View>
        ) : null}
      </ScrollingForm>
      {source === 'file' || canSave || isSaving ? (
        <LinearButton
          text={isSaving ? '保存中...' : '保存声音'}
          width={rpx(690)}
          height={rpx(88)}
          colors={canSave ? undefined : DISABLED_COLORS}
          textStyle={canSave ? undefined : styles.disabledText}
          style={styles.save}
          onPress={voice.save}
        />
      ) : null}
    </Page>
  );
}

type SourceHeaderProps = { source: Source; onChange: (source: Source) => void };

const SourceHeader = ({ source, onChange }: SourceHeaderProps) => (
  <View>
    <Header right={false} />
    <View style={styles.sources}>
      <SegmentSwitch segments={SOURCES} selectedId={source} onSelect={onChange} />
    </View>
  </View>
);

type ReadingCardProps = ReturnType<typeof useReadingText>;

function ReadingCard({ text, isLoading, shuffle }: ReadingCardProps) {
  return (
    <View style={[styles.panel, styles.reading]}>
      <BlockHeading icon={BookOpenText} title="请朗读以下例句">
        <PressableDebounce
          accessibilityRole="button"
          disabled={isLoading}
          hitSlop={rpx(16)}
          style={[styles.shuffle, isLoading && styles.loading]}
          onPress={shuffle}
        >
          <Shuffle size={rpx(26)} color={COLORS.text} />
          <Text style={styles.shuffleText}>随机文案</Text>
        </PressableDebounce>
      </BlockHeading>
      <Text style={styles.readingText}>{text}</Text>
    </View>
  );
}

const FileCard = ({ onPress }: { onPress: () => void }) => (
  <PressableDebounce accessibilityRole="button" style={styles.fileCard} onPress={onPress}>
    <FileMusic size={rpx(74)} color={COLORS.quietText} strokeWidth={1.5} />
    <Text style={styles.fileTitle}>点击选择音频文件</Text>
    <Text style={styles.tip}>仅支持 MP3、WAV 格式</Text>
  </PressableDebounce>
);

const Tips = ({ tips }: { tips: readonly string[] }) => (
  <View style={styles.tips}>
    <View style={styles.tipHeader}>
      <Lightbulb size={rpx(28)} color={COLORS.quietText} />
      <Text style={styles.tipTitle}>温馨提示</Text>
    </View>
    {tips.map((tip) => (
      <Text key={tip} style={styles.tip}>
        {tip}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  sources: { position: 'absolute', top: rpx(6), left: rpx(110), right: rpx(110) },
  content: { gap: rpx(32) },
  panel: { paddingHorizontal: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  reading: { gap: rpx(20), paddingVertical: rpx(24) },
  readingText: { fontSize: rpx(TEXT_SIZES.headline), lineHeight: rpx(62), color: COLORS.text },
  shuffle: {
    height: rpx(52),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    paddingHorizontal: rpx(18),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.raised,
  },
  loading: { opacity: 0.5 },
  shuffleText: { fontSize: rpx(TEXT_SIZES.note), color: COLORS.text },
  tips: { gap: rpx(6) },
  tipHeader: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  tipTitle: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(40), color: COLORS.quietText },
  tip: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
  fileCard: { height: rpx(430), alignItems: 'center', justifyContent: 'center', gap: rpx(16) },
  fileTitle: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), color: COLORS.text },
  name: { gap: rpx(16) },
  save: { alignSelf: 'center', marginVertical: rpx(20) },
  disabledText: { color: COLORS.dimText },
});
