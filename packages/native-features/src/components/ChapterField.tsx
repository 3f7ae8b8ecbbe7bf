import type { ComponentProps } from 'react';
import { appendWithinLimit } from '../core/texts/truncateText';
import { LongTextField } from './LongTextField';
import { PasteButton } from './PasteButton';

type FieldProps = ComponentProps<typeof LongTextField>;
type ChapterFieldProps = Pick<FieldProps, 'text' | 'onChange' | 'limit'> &
  Partial<Pick<FieldProps, 'name' | 'placeholder'>>;

/** For the chapter of a novel or another long text. Cuts pasted text at the limit. */
export function ChapterField({
  text,
  onChange,
  limit,
  name = '小说章节',
  placeholder = '请输入或粘贴500字以上的小说章节',
}: ChapterFieldProps) {
  return (
    <LongTextField {...{ text, limit, name, placeholder }} onChange={onChange} height={480}>
      <PasteButton label="粘贴文案" onPaste={(pasted) => onChange(appendWithinLimit(text, pasted, limit))} />
    </LongTextField>
  );
}
