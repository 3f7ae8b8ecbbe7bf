import { LongTextField } from '../../components/LongTextField';
import { PasteButton } from '../../components/PasteButton';
import { SectionHeading } from '../../components/SectionHeading';
import { appendWithinLimit } from '../../core/texts/truncateText';
import { NOTES_LIMIT } from './useCharacterForm';

type CharacterNotesProps = { notes: string; onChange: (changes: { supplement_text: string }) => void };

/** The user's notes on how to redraw a character. */
export function CharacterNotes({ notes, onChange }: CharacterNotesProps) {
  const changeNotes = (text: string) => onChange({ supplement_text: text });
  return (
    <>
      <SectionHeading title="调整人物设定" />
      <LongTextField
        text={notes}
        onChange={changeNotes}
        limit={NOTES_LIMIT}
        name="补充说明"
        placeholder="例如：脸型更清秀，黑发改为微卷，西装换成长款风衣。"
        height={214}
      >
        <PasteButton
          onPaste={(pasted) =>
            changeNotes(appendWithinLimit(notes, pasted, NOTES_LIMIT, `最多输入${NOTES_LIMIT}字，已自动截断`))
          }
        />
      </LongTextField>
    </>
  );
}
