import { act, render, screen } from '@testing-library/react-native';
import { files } from 'platform/src/files/files';
import { useToastStore } from '../core/toast';
import { ImageInput } from './ImageInput';
import type { ImageRollModal } from './ImageRollModal';
import type { PickedImage } from './mediaKinds';

type Picker = Parameters<typeof ImageRollModal>[0];
let mockPicker: Picker;
jest.mock('./ImageRollModal', () => ({
  ImageRollModal(picker: Picker) {
    mockPicker = picker;
    return null;
  },
}));
jest.mock('platform/src/gallery/gallery', () => ({ gallery: { localUri: async () => undefined } }));
jest.mock('platform/src/files/files', () => ({ files: { stat: jest.fn() } }));

const LIMIT = 10_485_760;
const images = (ids: string, fileSize: number | undefined = 1): PickedImage[] =>
  [...ids].map((id) => ({ id, uri: `file:///${id}.jpg`, fileSize }));

async function pick(held: PickedImage[], maxCount: number, picked: PickedImage[]) {
  const onChange = jest.fn();
  await render(<ImageInput value={held} onChange={onChange} maxCount={maxCount} />);
  await act(async () => mockPicker.onImagesSelected?.(picked));
  return onChange.mock.calls.map(([next]: [PickedImage[]]) => next.map(({ id }) => id).join(''));
}

beforeEach(() => useToastStore.setState({ toast: null }));

it.each([
  ['the first ones', '', 9, images('ab'), 'ab'],
  ['one that is there already and a new one', 'abcdefg', 9, images('gh'), 'abcdefgh'],
  ['more than there is room for', 'ab', 3, images('cd'), 'abc'],
  ['the only one', '', 1, images('a'), 'a'],
  ['one at the limit', 'a', 9, images('b', LIMIT), 'ab'],
  ['a large one that is on the web', '', 1, [{ id: 'a', uri: 'https://a/b.jpg', fileSize: LIMIT + 1 }], 'a'],
])('takes %s', async (_case, held, maxCount, picked, expected) => {
  expect(await pick(images(held), maxCount, picked)).toEqual([expected]);
});

it('takes one whose size nobody can tell', async () => {
  jest.mocked(files.stat).mockRejectedValue(new Error('gone'));
  expect(await pick([], 1, [{ id: 'a', uri: 'file:///a.jpg' }])).toEqual(['a']);
});

it('takes none of a choice with one that is too large', async () => {
  expect(await pick(images('a'), 9, [...images('bc'), ...images('d', LIMIT + 1)])).toEqual([]);
  expect(useToastStore.getState().toast?.text).toBe('图片大小不能超过10MB');
});

it('lets the user pick as many as there is room for', async () => {
  await render(<ImageInput value={images('abcdefg')} onChange={jest.fn()} maxCount={9} />);
  expect(mockPicker.maxCount).toBe(2);
  await screen.rerender(<ImageInput value={images('abcdefghi')} onChange={jest.fn()} maxCount={9} />);
  expect(screen.queryByLabelText('添加图片')).toBeNull();
});
