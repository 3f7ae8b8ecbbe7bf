import { LongTextField } from '../../components/LongTextField';
import { PasteButton } from '../../components/PasteButton';
import { SectionHeading } from '../../components/SectionHeading';
import { cutText } from '../../core/cutText';
import { showToast } from '../../core/toast';

const MAX_LENGTH = 200;

type CharacterWishesProps = { wishes: string; onChange: (changes: { supplement_text: string }) => void };

/** How the user would like a character to look. */
export function CharacterWishes({ wishes, onChange }: CharacterWishesProps) {
  function write(text: string) {
    if (text.length <= MAX_LENGTH) return onChange({ supplement_text: text });
    showToast(`最多输入${MAX_LENGTH}字，已自动截断`);
    onChange({ supplement_text: cutText(text, MAX_LENGTH) });
  }
  return (
    <>
      <SectionHeading title="调整人物设定" />
      <LongTextField
        text={wishes}
        onChange={write}
        limit={MAX_LENGTH}
        name="补充说明"
        placeholder="例如：脸型更清秀，黑发改为微卷，西装换成长款风衣。"
        height={214}
      >
        <PasteButton onPaste={(pasted) => (pasted ? write(wishes + pasted) : showToast('剪贴板为空'))} />
      </LongTextField>
    </>
  );
}
