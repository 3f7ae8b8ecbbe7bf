import { LongTextField } from '../components/LongTextField';
import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { useFormState } from '../creation/useFormState';
import { cleanName, NAME_LIMIT, PLAIN_QUOTES, TYPESET_QUOTES } from './dramaName';
import { type PanelProps, TextForm } from './TextForm';

export const NarrationPanel = (panel: PanelProps) => (
  <DramaNamePanel {...panel} quotes={PLAIN_QUOTES} describe={(name) => ({ video_options: { name } })} />
);
export const TitlePanel = (panel: PanelProps) => (
  <DramaNamePanel {...panel} quotes={TYPESET_QUOTES} describe={(title) => ({ title })} />
);

type DramaNamePanelProps = PanelProps & {
  /** Those that the name may not hold. */
  quotes: RegExp;
  describe: (name: string) => object;
};

/** For what is written about a drama: its name is enough. */
function DramaNamePanel({ tool, start, quotes, describe }: DramaNamePanelProps) {
  const [typed, write] = useFormState('name', start);
  // Some input methods write their own marks between the letters of a word that is not finished.
  const name = cleanName(typed, quotes);
  return (
    <TextForm
      tool={tool}
      text={name}
      limit={NAME_LIMIT}
      name="剧名"
      options={describe(name)}
      check={() => checkSensitiveApi({ text: name })}
    >
      <LongTextField
        text={typed}
        onChange={write}
        // What was typed last may not be drawn yet.
        onEnd={() => write((latest) => cleanName(latest, quotes))}
        limit={NAME_LIMIT}
        name="剧名"
        placeholder="请输入短剧剧名"
        height={130}
      />
    </TextForm>
  );
}
