import { useEffect, useEffectEvent, useState } from 'react';
import { handleNavigateWithLogin } from '../../account/loginGate';
import { openPage, router } from '../../core/navigation/openPage';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';
import { isBelow } from '../copywritingPages';
import { useVideoGenStore } from '../useVideoGenStore';
import type { RewriteStyle } from './RewriteStyleModal';
import { useTextTask } from './useTextTask';

const MIN_LENGTH = 50;
export const MAX_LENGTH = 500;
export const LENGTH_RULE = `文案字数需在${MIN_LENGTH}-${MAX_LENGTH}字之间`;

/** What took the place of the user's own words, and these. */
type Replacement = { by: 'rewriting' | 'extraction' | 'draft'; former: string };

type Beginning = {
  /** The copy that the page was opened with. */
  given: string;
  /** That, or what was made of it before the page was left. */
  start: string;
};

/** A presenter's copy while it is written. It goes back to the setup page that asked for it, or on to a new video. */
export function useCopyEditing({ given, start }: Beginning, isForSetup: boolean) {
  const [text, setText] = useState(start);
  const [replacement, setReplacement] = useState<Replacement | undefined>(
    given && start !== given ? { by: 'draft', former: given } : undefined,
  );
  const [style, setStyle] = useState<RewriteStyle>();
  useEffect(() => {
    if (given || isForSetup) useVideoGenStore.setState({ copyDraft: { of: given, text } });
  }, [given, isForSetup, text]);

  function replace(by: Replacement['by'], next: string) {
    setReplacement(text.trim() ? { by, former: text } : undefined);
    setText(next);
  }
  const { write } = useTextTask({
    title: 'AI 改写中...',
    onText: (rewritten) => replace('rewriting', rewritten),
    nothingText: '未获取到改写结果',
    failureText: '改写失败，请重试',
  });

  const extracted = useVideoGenStore(({ pendingExtractText }) => (isForSetup ? pendingExtractText : ''));
  const takeExtracted = useEffectEvent(() =>
    replace('extraction', useVideoGenStore.getState().consumePendingExtractText()),
  );
  useEffect(() => {
    if (extracted) takeExtracted();
  }, [extracted]);

  function hasText() {
    if (!text.trim()) showToast('请先输入文案内容');
    return text.trim() !== '';
  }

  return {
    text,
    setText,
    paste(pasted: string) {
      const added = pasted.trim();
      if (!added) return showToast('剪贴板暂无内容');
      setText(text && !text.endsWith('\n') ? `${text}\n${added}` : text + added);
    },
    style,
    hasText,
    isRewritten: replacement?.by === 'rewriting',
    rewrite(chosen: RewriteStyle) {
      setStyle(chosen);
      write(() => ({
        task_type: TASK_TYPES.COPYWRITING_REWRITE,
        novel_options: { text, is_live_commentary: true, live_commentary_type: chosen.id },
        extra: JSON.stringify({ texts: text }),
      }));
    },
    undo:
      replacement &&
      (() => {
        setText(replacement.former);
        setReplacement(undefined);
      }),
    goOn() {
      const copywriting = text.trim();
      if (!hasText()) return;
      if (copywriting.length < MIN_LENGTH || copywriting.length > MAX_LENGTH) return showToast(LENGTH_RULE);
      handleNavigateWithLogin(() => {
        if (!isBelow('/(videoGen)/config'))
          return openPage({ pathname: '/(videoGen)/config', params: { copywriting } });
        useVideoGenStore.getState().setCopywriting(copywriting);
        router.back();
      });
    },
  };
}
