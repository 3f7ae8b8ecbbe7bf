import { settings } from 'platform/src/settings/settings';
import type { ImageSourcePropType } from 'react-native';
import { AiStatement } from '../components/AiStatement';
import { getAiTextRewriteConfig } from '../components/pageConfig';
import { DeclarationDialog } from '../components/sheets/DeclarationDialog';
import type { StaticResource } from '../core/api/creationConfigApi';
import { useFormState } from '../creation/useFormState';
import { useToolConfig } from '../creation-settings/useToolConfig';
import { CopywritingInput, useCopywriting } from './CopywritingInput';
import { RewritingStyleSelector } from './RewritingStyleSelector';
import { type PanelProps, TextForm } from './TextForm';

export function NovelRewritingPanel({ tool, initialText }: PanelProps) {
  const copywriting = useCopywriting(initialText, 'text_char_limit');
  const { text, limit } = copywriting;
  return (
    <TextForm tool={tool} text={text} limit={limit} options={{ novel_options: { text } }}>
      <CopywritingInput {...copywriting} />
      <Notices />
    </TextForm>
  );
}

const hasStyles = (config?: StaticResource) => Boolean(config?.voice_style_list?.length);

export function RewritingPanel({ tool, initialText }: PanelProps) {
  const { renderHeader, pageBackgroundSource, declareModalBackgroundSource } = getAiTextRewriteConfig();
  const copywriting = useCopywriting(initialText, 'text_char_limit');
  const { text, limit } = copywriting;
  const { config } = useToolConfig(tool.taskType, hasStyles);
  const voiceStyles = config?.voice_style_list ?? [];
  const [selectedId = voiceStyles[0]?.id, setSelectedId] = useFormState<string | undefined>('style', undefined);
  // The service expects JSON text. `style` is null until the styles have loaded.
  const parameters = JSON.stringify({ text, style: Number(selectedId) });
  return (
    <TextForm
      tool={tool}
      text={text}
      limit={limit}
      options={{ parameters }}
      header={renderHeader(tool.title)}
      source={pageBackgroundSource}
    >
      <CopywritingInput {...copywriting} />
      <RewritingStyleSelector options={voiceStyles} selectedId={selectedId} onSelect={setSelectedId} />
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
