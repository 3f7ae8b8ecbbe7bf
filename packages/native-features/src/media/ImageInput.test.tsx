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
jest.mock('platform/src/gallery/gallery', () => ({ gallery: { getLocalUri: async () => undefined } }));
jest.mock('platform/src/files/files', () => ({ files: { stat: jest.fn() } }));

const MAX_BYTES = 10_485_760;
const images = (ids: string, fileSize: number | undefined = 1): PickedImage[] =>
  [...ids].map((id) => ({ id, uri: `file:///${id}.jpg`, fileSize }));

async function pick(value: PickedImage[], maxCount: number, picked: PickedImage[]) {
  const onChange = jest.fn();
  await render(<ImageInput value={value} onChange={onChange} maxCount={maxCount} />);
  await act(async () => mockPicker.onImagesSelected?.(picked));
  return onChange.mock.calls.map(([next]: [PickedImage[]]) => next.map(({ id }) => id).join(''));
}

beforeEach(() => useToastStore.setState({ toast: null }));

it.each([
  ['the first images', '', 9, images('ab'), 'ab'],
  ['a new image, but not one that it already contains', 'abcdefg', 9, images('gh'), 'abcdefgh'],
  ['only as many images as `maxCount` allows', 'ab', 3, images('cd'), 'abc'],
  ['a single image', '', 1, images('a'), 'a'],
  ['an image of the maximum size', 'a', 9, images('b', MAX_BYTES), 'ab'],
  ['a larger image that is already online', '', 1, [{ id: 'a', uri: 'https://a/b.jpg', fileSize: MAX_BYTES + 1 }], 'a'],
])('adds %s', async (_case, value, maxCount, picked, expected) => {
  expect(await pick(images(value), maxCount, picked)).toEqual([expected]);
});

it('adds an image of unknown size', async () => {
  jest.mocked(files.stat).mockRejectedValue(new Error('gone'));
  expect(await pick([], 1, [{ id: 'a', uri: 'file:///a.jpg' }])).toEqual(['a']);
});

it('adds no image if one of them is too large', async () => {
  expect(await pick(images('a'), 9, [...images('bc'), ...images('d', MAX_BYTES + 1)])).toEqual([]);
  expect(useToastStore.getState().toast?.text).toBe('图片大小不能超过10MB');
});

it('limits the number of images that the user can pick', async () => {
  await render(<ImageInput value={images('abcdefg')} onChange={jest.fn()} maxCount={9} />);
  expect(mockPicker.maxCount).toBe(2);
  await screen.rerender(<ImageInput value={images('abcdefghi')} onChange={jest.fn()} maxCount={9} />);
  expect(screen.queryByLabelText('添加图片')).toBeNull();
});
