import { render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { App, press } from '../../../../../test/app';
import type { DeduplicationItem } from '../../core/api/creationConfigApi';
import { TechniqueSwitches } from './TechniqueSwitches';

const OFFERED: DeduplicationItem[] = [
  { name: 'smart_sticker', value: true, opacity: 0.4 },
  { name: 'smart_sweep', value: false, opacity: 0 },
  { name: 'blessing_options', value: false, has_subtitle: false },
  { name: 'floating_popup_options', value: false },
];

let items: readonly DeduplicationItem[];
function Page() {
  const [current, setCurrent] = useState<readonly DeduplicationItem[]>(OFFERED);
  items = current;
  return <TechniqueSwitches offered={OFFERED} items={current} onChange={setCurrent} />;
}

const toggle = (name: string) => press(screen.getByRole('switch', { name }));
const find = (name: string) => items.find((item) => item.name === name);

beforeEach(async () => {
  // Stops the animations of the switches.
  jest.useFakeTimers();
  await render(
    <App>
      <Page />
    </App>,
  );
});

it('resets the details of a technique when it is turned on', async () => {
  await toggle('吉利话祝福');
  await press(screen.getByText('音频+字幕'));
  await press(screen.getByText('确认'));
  expect(find('blessing_options')).toEqual({ name: 'blessing_options', value: true, has_subtitle: true });
  await toggle('吉利话祝福');
  expect(find('blessing_options')).toEqual({ name: 'blessing_options', value: false, has_subtitle: true });
  await toggle('吉利话祝福');
  expect(find('blessing_options')).toEqual({ name: 'blessing_options', value: true, has_subtitle: false });
});

it('shows the opacity sheet only for a technique with an opacity', async () => {
  await toggle('智能扫光');
  expect(find('smart_sweep')?.value).toBe(true);
  expect(screen.queryByText('透明度')).toBeNull();
  await press(screen.getByText('智能贴纸'));
  expect(screen.getByText('透明度')).toBeTruthy();
});

it('turns on a risky technique only after a confirmation', async () => {
  await toggle('模拟悬浮弹窗');
  expect(find('floating_popup_options')?.value).toBe(false);
  await press(screen.getByText('已知风险，确定使用'));
  expect(find('floating_popup_options')?.value).toBe(true);
});
