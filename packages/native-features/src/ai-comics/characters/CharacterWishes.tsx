import { LongTextField } from '../../components/LongTextField';
import { PasteButton } from '../../components/PasteButton';
import { SectionHeading } from '../../components/SectionHeading';
import { appendWithinLimit } from '../../core/texts/truncateText';
import { WISHES_LIMIT } from './useCharacterForm';

type CharacterWishesProps = { wishes: string; onChange: (changes: { supplement_text: string }) => void };

/** How the user would like a character to look. */
export function CharacterWishes({ wishes, onChange }: CharacterWishesProps) {
  const write = (text: string) => onChange({ supplement_text: text });
  return (
    <>
      <SectionHeading title="调整人物设定" />
      <LongTextField
        text={wishes}
        onChange={write}
        limit={WISHES_LIMIT}
        name="补充说明"
        placeholder="例如：脸型更清秀，黑发改为微卷，西装换成长款风衣。"
        height={214}
      >
        <PasteButton
          onPaste={(pasted) =>
            write(appendWithinLimit(wishes, pasted, WISHES_LIMIT, `最多输入${WISHES_LIMIT}字，已自动截断`))
          }
        />
      </LongTextField>
    </>
  );
}
