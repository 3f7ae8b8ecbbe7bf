import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { App } from '../../../../test/app';
import type { SheetHandle } from '../core/config.types';
import { showToast } from '../core/toast';
import { ModalSheet } from './sheets/ModalSheet';
import { ToastHost } from './ToastHost';

jest.useFakeTimers();

it('shows toasts at the top while a dialog is open', async () => {
  const dialog = createRef<SheetHandle>();
  await render(
    <App>
      <ToastHost />
      <ModalSheet ref={dialog} />
    </App>,
  );
  await act(async () => showToast('请输入剧名'));
  expect(screen.getByTestId('toast-layer')).toHaveStyle({ justifyContent: 'center' });
  await act(async () => dialog.current?.show());
  expect(screen.getByTestId('toast-layer')).toHaveStyle({ justifyContent: 'flex-start' });
  await act(async () => dialog.current?.hide());
  expect(screen.getByTestId('toast-layer')).toHaveStyle({ justifyContent: 'center' });
});
