/*
 * Drives the editor hook through a small form that owns the text, posting the JSON messages that
 * the web document would send. `DocumentView` is not rendered, so a text change comes from a
 * message, `insert` or the form itself.
 */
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
  return { ...editor, value, onChange, post: (message: object) => onMessage(JSON.stringify(message)) };
}

it('keeps a text that is inserted while the document loads', async () => {
  const { result } = await renderHook(useForm);
  await act(async () => result.current.insert('雨夜'));
  expect(result.current.value).toBe('雨夜');
});

it('undo and redo skip late changes of a replaced text', async () => {
  const { result } = await renderHook(useForm);
  const post = (message: object) => act(async () => result.current.post(message));
  await post({ type: 'ready' });
  // Without an `edit` these changes count as `other`, so each becomes an undo step of its own.
  for (const text of ['雨', '雨夜', '雨夜里']) await post({ type: 'change', text, revision: 1 });
  await act(async () => result.current.onChange(''));
  await post({ type: 'change', text: '雨夜里的', revision: 1 });
  expect(result.current.value).toBe('');

  await act(async () => {
    // The presses arrive before the next render, so each must start from the text the previous one
    // left: '' to '雨夜里', '雨夜', then '雨'.
    for (const _press of [1, 2, 3]) result.current.post({ type: 'undo' });
  });
  expect(result.current.value).toBe('雨');
  for (const _press of [1, 2, 3]) await post({ type: 'redo' });
  expect(result.current.value).toBe('');
});
