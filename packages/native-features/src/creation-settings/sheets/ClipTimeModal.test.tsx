import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { App } from '../../../../../test/app';
import type { SheetHandle } from '../../core/config.types';
import { ClipTimeModal } from './ClipTimeModal';

const dialog = createRef<SheetHandle>();
const onConfirm = jest.fn();
const open = () => act(async () => dialog.current?.show());

async function press(label: string, times: number) {
  for (let count = 0; count < times; count += 1) await fireEvent.press(screen.getByLabelText(label));
}
beforeEach(async () => {
  onConfirm.mockClear();
  await render(
    <App>
      <ClipTimeModal ref={dialog} value={{ startTime: 2, endTime: 3 }} setDefaultData={onConfirm} />
    </App>,
  );
  await open();
});

it.each([
  ['增加片头裁剪时长（秒）', 1, { startTime: 3, endTime: 3 }],
  ['增加片头裁剪时长（秒）', 4, { startTime: 5, endTime: 3 }],
  ['减少片尾裁剪时长（秒）', 4, { startTime: 2, endTime: 0 }],
])('pressing “%s” %d times keeps the seconds within their limits', async (label, times, expected) => {
  await press(label, times);
  await fireEvent.press(screen.getByText('确认'));
  expect(onConfirm.mock.calls).toEqual([[expected]]);
});

it('discards changes that were not confirmed', async () => {
  await press('增加片头裁剪时长（秒）', 1);
  await fireEvent.press(screen.getByText('取消'));
  await open();
  await fireEvent.press(screen.getByText('确认'));
  expect(onConfirm.mock.calls).toEqual([[{ startTime: 2, endTime: 3 }]]);
});
