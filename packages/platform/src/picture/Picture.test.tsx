import { fireEvent, render, screen } from '@testing-library/react-native';
import { Picture } from './Picture';

const CAT = 'https://cdn.test/cat.webp';

it('loads an image again only for another image, or after an error', async () => {
  const onError = jest.fn();
  const show = (url: string) => <Picture accessibilityLabel="封面" source={url} onError={onError} />;
  const getSource = () => screen.getByLabelText('封面').props.source;
  const fail = () => fireEvent(screen.getByLabelText('封面'), 'error', { nativeEvent: { error: 'forbidden' } });

  await render(show(`${CAT}?sign=a`));
  await screen.rerender(show(`${CAT}?sign=b`));
  expect(getSource()).toEqual([{ uri: `${CAT}?sign=a`, cacheKey: expect.stringContaining(CAT) }]);
  // The first signature has expired.
  await fail();
  expect(getSource()).toMatchObject([{ uri: `${CAT}?sign=b` }]);
  await screen.rerender(show(`${CAT}?sign=c`));
  expect(getSource()).toMatchObject([{ uri: `${CAT}?sign=b` }]);
  await fail();
  expect(getSource()).toMatchObject([{ uri: `${CAT}?sign=c` }]);
  expect(onError).not.toHaveBeenCalled();
  await fail();
  expect(onError).toHaveBeenCalledTimes(1);

  await screen.rerender(show('https://cdn.test/dog.webp?sign=b'));
  expect(getSource()).toMatchObject([{ uri: 'https://cdn.test/dog.webp?sign=b' }]);
});
