import { keepWithin } from '../core/cutText';
import { LongTextField } from './LongTextField';
import { PasteButton } from './PasteButton';

type ChapterFieldProps = {
  text: string;
  onChange: (text: string) => void;
  limit: number;
};

/** Takes the chapter of a novel, up to its limit. */
export function ChapterField({ text, onChange, limit }: ChapterFieldProps) {
  const write = (next: string) => onChange(keepWithin(next, limit));
  return (
    <LongTextField
      text={text}
      onChange={write}
      limit={limit}
      name="小说章节"
      placeholder="请输入或粘贴500字以上的小说章节"
      height={480}
    >
      <PasteButton label="粘贴文案" onPaste={(pasted) => write(text + pasted)} />
    </LongTextField>
  );
}
