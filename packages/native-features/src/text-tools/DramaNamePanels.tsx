import { LongTextField } from '../components/LongTextField';
import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { useFormState } from '../creation/useFormState';
import { CURLY_QUOTES, cleanName, DRAMA_NAME_LIMIT, STRAIGHT_QUOTES } from './dramaName';
import { type PanelProps, TextForm } from './TextForm';

export const NarrationPanel = (panel: PanelProps) => (
  <DramaNamePanel {...panel} quotes={STRAIGHT_QUOTES} buildOptions={(name) => ({ video_options: { name } })} />
);
export const TitlePanel = (panel: PanelProps) => (
  <DramaNamePanel {...panel} quotes={CURLY_QUOTES} buildOptions={(title) => ({ title })} />
);

type DramaNamePanelProps = PanelProps & {
  /** The quotation marks to remove from the name. */
  quotes: RegExp;
  buildOptions: (name: string) => object;
};

/** For tools that only need the name of a drama. */
function DramaNamePanel({ tool, initialText, quotes, buildOptions }: DramaNamePanelProps) {
  const [text, setText] = useFormState('name', initialText);
  // The field itself shows the typed text, as input methods add apostrophes to unfinished words.
  const name = cleanName(text, quotes);
  return (
    <TextForm
      tool={tool}
      text={name}
      limit={DRAMA_NAME_LIMIT}
      name="剧名"
      options={buildOptions(name)}
      check={() => checkSensitiveApi({ text: name })}
    >
      <LongTextField
        text={text}
        onChange={setText}
        // `text` may not contain the last characters yet.
        onEnd={() => setText((latest) => cleanName(latest, quotes))}
        limit={DRAMA_NAME_LIMIT}
        name="剧名"
        placeholder="请输入短剧剧名"
        height={130}
      />
    </TextForm>
  );
}
