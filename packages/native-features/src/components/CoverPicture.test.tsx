import { fireEvent, render, screen } from '@testing-library/react-native';
import defaultPicture from '../assets/images/ic_default.webp';
import { CoverPicture } from './CoverPicture';

const shown = () => screen.getByLabelText('封面').props.source;

it('shows the default picture after a failure and tries every new address', async () => {
  const cover = (address: string) => <CoverPicture accessibilityLabel="封面" address={address} />;
  await render(cover('https://pictures.test/1.webp'));
  await fireEvent(screen.getByLabelText('封面'), 'error', { nativeEvent: { error: 'not found' } });
  expect(shown()).toEqual(defaultPicture);

  await screen.rerender(cover('https://pictures.test/2.webp'));
  expect(shown()).toEqual([{ uri: 'https://pictures.test/2.webp' }]);

  await screen.rerender(cover(''));
  expect(shown()).toEqual(defaultPicture);

  await screen.rerender(cover('https://pictures.test/1.webp'));
  expect(shown()).toEqual([{ uri: 'https://pictures.test/1.webp' }]);
});
