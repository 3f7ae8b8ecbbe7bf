import { settings } from 'platform/src/settings/settings';
import type { ImageSourcePropType } from 'react-native';
import { AiStatement } from '../components/AiStatement';
import { getAiTextRewriteConfig } from '../components/pageConfig';
import { DeclarationDialog } from '../components/sheets/DeclarationDialog';
import type { StaticResource } from '../core/api/creationConfigApi';
import { useFormState } from '../creation/useFormState';
import { useToolConfig } from '../creation-settings/useToolConfig';
import { CopyField, useCopy } from './CopyField';
import { RewritingStyleChoice } from './RewritingStyleChoice';
import { type PanelProps, TextForm } from './TextForm';

export function NovelRewritingPanel({ tool, start }: PanelProps) {
  const copy = useCopy(start, 'text_char_limit');
  const { text, limit } = copy;
  return (
    <TextForm tool={tool} text={text} limit={limit} options={{ novel_options: { text } }}>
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
  const { text, limit } = copy;
  const { config } = useToolConfig(tool.taskType, hasStyles);
  const choices = config?.voice_style_list ?? [];
  const [chosen = choices[0]?.id, choose] = useFormState<string | undefined>('style', undefined);
  // The service expects a text within a text here. Before the styles have loaded it gets null for one.
  const parameters = JSON.stringify({ text, style: Number(chosen) });
  return (
    <TextForm
      tool={tool}
      text={text}
      limit={limit}
      options={{ parameters }}
      header={renderHeader(tool.title)}
      source={pageBackgroundSource}
    >
      <CopyField {...copy} />
      <RewritingStyleChoice choices={choices} chosen={chosen} onChoose={choose} />
      <Notices backgroundSource={declareModalBackgroundSource} />
    </TextForm>
  );
}

const Notices = ({ backgroundSource }: { backgroundSource?: ImageSourcePropType }) => (
  <>
    <AiStatement model={settings.rewritingModel} />
    <DeclarationDialog shownKey="AiTextRewritePreDeclareModalShows" backgroundSource={backgroundSource} />
  </>
);
