import { ScrollView, StyleSheet, View } from 'react-native';
import { useInitialParams } from '../../account/useInitialParams';
import { copyText } from '../../components/copyText';
import { FramedButton } from '../../components/FramedButton';
import { Header } from '../../components/Header';
import { LinkField } from '../../components/LinkField';
import { Page } from '../../components/Page';
import { getCopywritingExtractConfig } from '../../components/pageConfig';
import { ScrollingForm } from '../../components/ScrollingForm';
import { SectionHeading } from '../../components/SectionHeading';
import { TabSwitcher } from '../../components/TabSwitcher';
import { Text } from '../../components/Text';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { TASK_TYPES } from '../../core/tools';
import { SubmitButton } from '../../creation-settings/SubmitButton';
import { VideoInput } from '../../media/VideoInput';
import { SpeechInput } from '../../voices/SpeechInput';
import { HeaderButton } from '../HeaderButton';
import { EXTRACT_TABS, type ExtractParams, useExtraction } from './useExtraction';

/** 提取文案: extracts the text of a linked video, a video in the album, or a recording. */
export function ExtractScreen() {
  const { from } = useRouteParams<'from'>();
  const { initialParams, key } = useInitialParams<keyof ExtractParams>();
  return <ExtractForm key={key} params={{ ...initialParams, from }} />;
}

function ExtractForm({ params }: { params: ExtractParams }) {
  const extraction = useExtraction(params);
  const { tab, text } = extraction;
  const {
    pageBackgroundSource,
    pageBackgroundColor,
    footerButtonRowJustifyContent: justifyContent = 'center',
  } = getCopywritingExtractConfig();
  return (
    <Page
      source={pageBackgroundSource}
      color={pageBackgroundColor}
      header={
        <Header
          title="文案提取"
          right={
            extraction.isForVideoForm ? undefined : <HeaderButton text="直接编辑文案" onPress={extraction.editText} />
          }
        />
      }
    >
      <TabSwitcher
        tabs={EXTRACT_TABS}
        activeTab={tab.id}
        onTabPress={extraction.selectTab}
        scrollContentStyle={styles.tabRow}
        contentStyle={styles.tabs}
        textActiveStyle={styles.activeTab}
        textInactiveStyle={styles.tab}
      />
      <ScrollingForm contentContainerStyle={styles.content}>
        <Source extraction={extraction} />
        {text ? <ResultCard text={text} /> : null}
      </ScrollingForm>
      <View style={[styles.buttons, { justifyContent }]}>
        {text ? <FramedButton text="使用此文案创作" style={styles.button} onPress={extraction.editText} /> : null}
        <SubmitButton
          submitText={extraction.isWaiting ? '提取中...' : '提取文案'}
          bottonWidth={rpx(text ? 332 : 690)}
          taskType={TASK_TYPES.COPYWRITING_EXTRACT}
          onBeforeSubmit={extraction.checkResource}
          onHandleNext={extraction.extract}
        />
      </View>
    </Page>
  );
}

function Source({ extraction }: { extraction: ReturnType<typeof useExtraction> }) {
  const { tab, input, setInput, recorder } = extraction;
  if (tab.id === 'link') return <LinkExtract value={input} onChangeText={setInput} />;
  if (tab.id === 'video')
    return (
      <VideoInput
        video={input ? { uri: input } : undefined}
        name="视频"
        hint="视频支持MOV、MP4等格式，文件大小不超过10M"
        onPick={({ uri }) => setInput(uri)}
        onRemove={() => setInput('')}
      />
    );
  return (
    <View style={styles.recorder}>
      <SpeechInput recorder={recorder} />
      {recorder.speechUri ? <Text style={[styles.note, styles.recorded]}>录音完成，点击"提取文案"开始处理</Text> : null}
    </View>
  );
}

const LinkExtract = ({ value, onChangeText }: { value: string; onChangeText: (link: string) => void }) => (
  <View style={styles.panel}>
    <Text style={styles.note}>支持抖音、快手平台视频链接</Text>
    <LinkField
      isLarge
      appendsOnPaste
      link={value}
      onChange={onChangeText}
      hint="请粘贴视频链接"
      label="视频链接"
      clearLabel="清空视频链接"
    />
  </View>
);

const ResultCard = ({ text }: { text: string }) => (
  <View style={[styles.panel, styles.result]}>
    <SectionHeading
      title="提取结果"
      action={{
        text: '复制',
        color: getCopywritingExtractConfig().resultCopyTextColor,
        onPress: () => copyText(text),
      }}
    />
    <ScrollView nestedScrollEnabled showsVerticalScrollIndicator={false} style={styles.resultBody}>
      <Text selectable style={styles.resultText}>
        {text}
      </Text>
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  tabRow: { flexGrow: 1 },
  tabs: { flex: 1, justifyContent: 'space-around', paddingVertical: rpx(16) },
  tab: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(44), fontWeight: 'normal', color: COLORS.quietText },
  activeTab: { fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(44) },
  content: { gap: rpx(30), paddingTop: rpx(24) },
  panel: { gap: rpx(16), padding: rpx(24), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  recorder: { gap: rpx(32), paddingTop: rpx(60) },
  recorded: { textAlign: 'center' },
  note: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
  // The heading has its own padding.
  result: { paddingTop: 0 },
  resultBody: { maxHeight: rpx(480) },
  resultText: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(46), color: COLORS.softText },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: rpx(30) },
  button: { width: rpx(332) },
});
