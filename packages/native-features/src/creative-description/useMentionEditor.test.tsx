import { act, renderHook } from '@testing-library/react-native';
import type { DocumentViewProps } from 'platform/src/webView/DocumentView.types';
import { useState } from 'react';
import { useMentionEditor } from './useMentionEditor';

function useForm() {
  const [value, onChange] = useState('');
  const editor = useMentionEditor({
    value,
    onChange,
    files: [],
    onMissingFile: () => {},
    placeholder: '',
    height: 100,
  });
  const { onMessage }: DocumentViewProps = editor.editor.props;
  return { ...editor, value, onChange, post: (told: object) => onMessage(JSON.stringify(told)) };
}

it('keeps what comes in while the document is still loading', async () => {
  const { result } = await renderHook(useForm);
  await act(async () => result.current.insert('雨夜'));
  expect(result.current.value).toBe('雨夜');
});

it('hears no more of a text that another one has replaced, and undoes as quickly as it is asked to', async () => {
  const { result } = await renderHook(useForm);
  const post = (told: object) => act(async () => result.current.post(told));
  await post({ type: 'ready' });
  for (const text of ['雨', '雨夜', '雨夜里']) await post({ type: 'change', text, turn: 1 });
  await act(async () => result.current.onChange(''));
  await post({ type: 'change', text: '雨夜里的', turn: 1 });
  expect(result.current.value).toBe('');

  await act(async () => {
    for (const _press of [1, 2, 3]) result.current.post({ type: 'undo' });
  });
  expect(result.current.value).toBe('雨');
  for (const _press of [1, 2, 3]) await post({ type: 'redo' });
  expect(result.current.value).toBe('');
});
