import { useState } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { AiStatement } from '../components/AiStatement';
import { getAiTextRewriteConfig } from '../components/pageConfig';
import { Text } from '../components/Text';
import type { StaticResource } from '../core/api/creationConfigApi';
import { COLORS, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import { useToolConfig } from '../creation-settings/useToolConfig';
import { DeclarationDialog } from '../single-video-tools/DeclarationDialog';
import { CopyField, useCopy } from './CopyField';
import { StyleChoice } from './StyleChoice';
import { type PanelProps, TextForm } from './TextForm';

export function NovelRewritingPanel({ tool, start }: PanelProps) {
  const copy = useCopy(start, 'text_char_limit');
  const { text } = copy;
  return (
    <TextForm tool={tool} text={text} options={{ novel_options: { text } }}>
      <CopyField {...copy} />
      <Notices />
    </TextForm>
  );
}

const hasStyles = (config?: StaticResource) => Boolean(config?.voice_style_list?.length);

/** Here the user also says how the copy shall sound. */
export function RewritingPanel({ tool, start }: PanelProps) {
  const { renderHeader, pageBackgroundSource, declareModalBackgroundSource } = getAiTextRewriteConfig();
  const copy = useCopy(start, 'text_char_limit');
  const { text } = copy;
  const { config } = useToolConfig(tool.taskType, hasStyles);
  const choices = config?.voice_style_list ?? [];
  const [chosen = choices[0]?.id, choose] = useState<string>();
  // The service expects a text within a text here. Before the styles have loaded it gets null for one.
  const parameters = JSON.stringify({ text, style: Number(chosen) });
  return (
    <TextForm
      tool={tool}
      text={text}
      options={{ parameters }}
      header={renderHeader(tool.title)}
      source={pageBackgroundSource}
    >
      <CopyField {...copy} />
      <StyleChoice choices={choices} chosen={chosen} onChoose={choose} />
      <Notices backgroundSource={declareModalBackgroundSource} />
    </TextForm>
  );
}

const Notices = ({ backgroundSource }: { backgroundSource?: ImageSourcePropType }) => (
  <View>
    <Text style={styles.model}>模型及备案号：豆包企业版大模型</Text>
    <AiStatement />
    <DeclarationDialog shownKey="AiTextRewritePreDeclareModalShows" backgroundSource={backgroundSource} />
  </View>
);

const styles = StyleSheet.create({
  model: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(40) },
});
