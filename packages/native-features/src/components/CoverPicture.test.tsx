import { fireEvent, render, screen } from '@testing-library/react-native';
import defaultImage from '../assets/images/ic_default.webp';
import { CoverPicture } from './CoverPicture';

const getSource = () => screen.getByLabelText('封面').props.source;

it('shows the default image only while the cover is missing or has failed', async () => {
  const renderCover = (url: string) => <CoverPicture accessibilityLabel="封面" uri={url} />;
  await render(renderCover('https://pictures.test/1.webp'));
  await fireEvent(screen.getByLabelText('封面'), 'error', { nativeEvent: { error: 'not found' } });
  expect(getSource()).toEqual(defaultImage);

  await screen.rerender(renderCover('https://pictures.test/2.webp'));
  expect(getSource()).toMatchObject([{ uri: 'https://pictures.test/2.webp' }]);

  await screen.rerender(renderCover(''));
  expect(getSource()).toEqual(defaultImage);

  await screen.rerender(renderCover('https://pictures.test/1.webp'));
  expect(getSource()).toMatchObject([{ uri: 'https://pictures.test/1.webp' }]);
});
