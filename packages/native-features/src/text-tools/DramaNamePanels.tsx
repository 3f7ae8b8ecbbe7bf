import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { LongTextField } from '../components/LongTextField';
import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { cutText } from '../core/cutText';
import { useFormState } from '../creation/useFormPart';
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
  const [name, setName] = useFormState('name', () => cutText(start, NAME_LIMIT));
  function write(typed: string) {
    // A name has one line: whoever ends it has finished.
    const oneLine = typed.replaceAll('\n', '');
    if (oneLine !== typed) dismissKeyboard();
    setName(cleanName(oneLine, quotes));
  }
  return (
    <TextForm tool={tool} text={name} options={describe(name)} check={() => checkSensitiveApi({ text: name })}>
      <LongTextField
        text={name}
        onChange={write}
        limit={NAME_LIMIT}
        name="剧名"
        placeholder="请输入短剧剧名"
        height={130}
      />
    </TextForm>
  );
}
