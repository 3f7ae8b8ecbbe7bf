import { act, render, screen, userEvent } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { App } from '../../../../../test/app';
import type { SheetHandle } from '../../core/config.types';
import { ModalSheet } from './ModalSheet';

it.each([
  ['a tap beside the box', true, 0],
  ['a tap that must not close it', false, 1],
])('after %s', async (_case, hideOnPress, shown) => {
  const dialog = createRef<SheetHandle>();
  const onHide = jest.fn();
  await render(
    <App>
      <ModalSheet ref={dialog} hideOnPress={hideOnPress} onHide={onHide}>
        <Text>内容</Text>
      </ModalSheet>
    </App>,
  );
  expect(screen.queryByText('内容')).toBeNull();
  await act(() => dialog.current?.show());

  const [artwork] = screen.container.queryAll(({ type }) => type === 'Image');
  if (!artwork) throw new Error('The box has no picture');
  await userEvent.press(artwork);
  expect(onHide).not.toHaveBeenCalled();
  await userEvent.press(screen.getByTestId('dialog-backdrop'));
  expect(onHide).toHaveBeenCalledTimes(1 - shown);
  expect(screen.queryAllByText('内容')).toHaveLength(shown);
});
