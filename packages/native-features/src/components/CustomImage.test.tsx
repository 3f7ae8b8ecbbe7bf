import { fireEvent, render, screen } from '@testing-library/react-native';
import { CustomImage } from './CustomImage';

const DEFAULT = { uri: 'https://pictures.test/default.webp' };
const shown = () => screen.getByTestId('cover').props.source[0].uri;

it('shows the default picture after a failure and tries every new address', async () => {
  const cover = (uri: string) => <CustomImage testID="cover" source={{ uri }} defaultSource={DEFAULT} />;
  await render(cover('https://pictures.test/1.webp'));
  await fireEvent(screen.getByTestId('cover'), 'error', { nativeEvent: { error: 'not found' } });
  expect(shown()).toBe(DEFAULT.uri);

  await screen.rerender(cover('https://pictures.test/2.webp'));
  expect(shown()).toBe('https://pictures.test/2.webp');

  await screen.rerender(cover(''));
  expect(shown()).toBe(DEFAULT.uri);

  await screen.rerender(cover('https://pictures.test/1.webp'));
  expect(shown()).toBe('https://pictures.test/1.webp');
});
