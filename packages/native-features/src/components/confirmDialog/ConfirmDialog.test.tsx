import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { App } from '../../../../../test/app';
import { LayerHost } from '../layers/LayerHost';
import { OverridesProvider } from '../overrides';
import { ConfirmDialog } from './ConfirmDialog';
import { useConfirmDialog } from './useConfirmDialog';

it.each([
  ['确定', 'onConfirm'],
  ['取消', 'onCancel'],
])('%s calls %s and closes the dialog', async (button, name) => {
  const callbacks = { onConfirm: jest.fn(), onCancel: jest.fn() };
  await render(<LayerHost />);
  await act(async () => ConfirmDialog.show({ content: '删除这个视频？', ...callbacks }));
  await fireEvent.press(screen.getByText(button));
  expect(Object.entries(callbacks).filter(([, callback]) => callback.mock.calls.length > 0)).toEqual([
    [name, expect.anything()],
  ]);
  expect(screen.queryByText('删除这个视频？')).toBeNull();
});

it('closes when a callback throws', async () => {
  const onConfirm = () => {
    throw new Error('broken');
  };
  await render(<LayerHost />);
  await act(async () => ConfirmDialog.show({ content: '删除这个视频？', onConfirm }));
  await expect(async () => fireEvent.press(screen.getByText('确定'))).rejects.toThrow('broken');
  expect(screen.queryByText('删除这个视频？')).toBeNull();
});

const Page = () => {
  const confirm = useConfirmDialog();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the dialog opens once
  useEffect(() => confirm({ content: '删除这个视频？' }), []);
  return null;
};

it('uses the buttons of the host app', async () => {
  await render(
    <App>
      <OverridesProvider from={{ renderLinearButton: ({ text }: { text: string }) => <Text>《{text}》</Text> }}>
        <Page />
      </OverridesProvider>
    </App>,
  );
  screen.getByText('《确定》');
});
