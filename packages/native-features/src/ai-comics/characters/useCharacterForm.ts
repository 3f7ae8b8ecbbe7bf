import { useState } from 'react';
import { findTooLongProblem } from '../../core/texts/textLimit';
import { showToast } from '../../core/toast';
import type { AiComicCharacter } from '../aiComicApi';

/** What may be wished of a character that is drawn anew. */
export const WISHES_LIMIT = 200;

const NEW_CHARACTER: AiComicCharacter = {
  name: '',
  identity: '',
  appearance: '',
  clothing: '',
  personality: '',
  supplement_text: '',
  visual_description: '',
  source_text: '',
  three_view_url: '',
  error_message: '',
};

type CharacterFormOptions = {
  character?: AiComicCharacter;
  onExtract: (name: string, wishes: string) => Promise<AiComicCharacter | string>;
  /** Whether the drawing has begun. */
  onDraw: (character: AiComicCharacter) => Promise<boolean>;
  lookAgain?: () => unknown;
  onBegun: (name: string) => void;
};

/** What is told of a character. It stays as it is until the drawing has begun. */
export function useCharacterForm({ character, onExtract, onDraw, lookAgain, onBegun }: CharacterFormOptions) {
  const [form, setForm] = useState(character ?? NEW_CHARACTER);
  const [work, setWork] = useState<'extracting' | 'submitting'>();
  const [problem, setProblem] = useState('');
  const change = (changes: Partial<AiComicCharacter>) => {
    setForm((latest) => ({ ...latest, ...changes }));
    if (changes.name !== undefined) setProblem('');
  };

  async function begin(next: typeof work, send: (name: string) => Promise<void>) {
    const name = form.name.trim();
    const surplus = character && findTooLongProblem(form.supplement_text, WISHES_LIMIT, '补充说明');
    if (!name || surplus) return showToast(surplus ?? '请输入人物名称');
    setWork(next);
    await send(name);
    setWork(undefined);
  }
  const draw = (hasBegun: (name: string) => unknown) =>
    begin('submitting', async (name) => {
      if (await hasBegun(name)) onBegun(name);
    });
  return {
    form,
    change,
    /** What the service is asked for. */
    work,
    /** Why the chapter tells nothing of the character. */
    problem,
    extract: () =>
      begin('extracting', async (name) => {
        setProblem('');
        const { supplement_text: sent } = form;
        const found = await onExtract(name, sent);
        if (typeof found === 'string') return setProblem(found);
        setForm((latest) => ({
          ...latest,
          // What the chapter is silent about stays as the user has it.
          ...Object.fromEntries(Object.entries(found).filter(([, told]) => told)),
          // The answer repeats what it was sent. The user may have gone on writing.
          ...(latest.supplement_text !== sent && { supplement_text: latest.supplement_text }),
        }));
      }),
    draw: () => draw((name) => onDraw({ ...form, name })),
    lookAgain: lookAgain && (() => draw(lookAgain)),
  };
}

export type CharacterForm = ReturnType<typeof useCharacterForm>;
