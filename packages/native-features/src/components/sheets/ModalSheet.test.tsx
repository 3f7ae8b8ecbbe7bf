import { act, render, screen, userEvent } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { App } from '../../../../../test/app';
import type { SheetHandle } from '../../core/config.types';
import { ModalSheet } from './ModalSheet';

it.each([
  ['closes the dialog', true, 0],
  ['does nothing without hideOnPress', false, 1],
])('a tap beside the dialog %s', async (_case, hideOnPress, dialogs) => {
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

  const [image] = screen.container.queryAll(({ type }) => type === 'Image');
  if (!image) throw new Error('The dialog has no image');
  await userEvent.press(image);
  expect(onHide).not.toHaveBeenCalled();
  await userEvent.press(screen.getByTestId('dialog-backdrop'));
  expect(onHide).toHaveBeenCalledTimes(1 - dialogs);
  expect(screen.queryAllByText('内容')).toHaveLength(dialogs);
});
