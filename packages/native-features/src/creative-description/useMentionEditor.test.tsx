import { act, renderHook } from '@testing-library/react-native';
import type { DocumentViewProps } from 'platform/src/webView/DocumentView.types';
import { useState } from 'react';
import { useMentionEditor } from './useMentionEditor';

const file = (id: string, place: number) => ({
  id,
  uri: `https://cdn/${id}.jpg`,
  file_type: 'image' as const,
  displayName: `图片${place + 1}`,
});

function useForm({ ids }: { ids: string }) {
  const [value, onChange] = useState('');
  const files = [...ids].map(file);
  const editor = useMentionEditor({ value, onChange, files, onMissingFile: () => {}, placeholder: '', height: 100 });
  const { onMessage }: DocumentViewProps = editor.editor.props;
  return { ...editor, value, post: (told: object) => onMessage(JSON.stringify(told)) };
}

it('keeps what comes in while the document is still loading', async () => {
  const { result } = await renderHook(useForm, { initialProps: { ids: '' } });
  await act(async () => result.current.insert('雨夜'));
  expect(result.current.value).toBe('雨夜');
});

it('takes what the document wrote before a file went for what was meant', async () => {
  const { result, rerender } = await renderHook(useForm, { initialProps: { ids: 'ab' } });
  await rerender({ ids: 'b' });
  const mentions = ['a', 'b'].map((assetId, place) => ({ start: 1 + place * 3, end: 4 + place * 3, assetId }));
  await act(async () => result.current.post({ type: 'change', text: '看图片1图片2吧', mentions }));
  expect(result.current.value).toBe('看图片1吧');
});
