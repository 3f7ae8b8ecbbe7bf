import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { createRef, type Ref } from 'react';
import { App } from '../../../../../test/app';
import type { SheetHandle } from '../../core/config.types';
import { DubbingModal, type SampleSheetHandle } from './DubbingModal';
import { EditingTechniqueModal } from './EditingTechniqueModal';
import { PpiModal } from './PpiModal';
import { SelectModal } from './SelectModal';
import { SmartNarrationModal } from './SmartNarrationModal';
import { StatementModal } from './StatementModal';

const voices = ['擎苍', '灿灿'].map((name) => ({ voice_id: name, voice_name: name, audio_link: '' }));
const ratios = ['4:3', '9:16'].map((value) => ({ label: value, value }));
const onChoice = jest.fn();

type AnyRef = Ref<SheetHandle & SampleSheetHandle>;
const sheets = {
  narration: (ref: AnyRef) => <SmartNarrationModal ref={ref} setDefaultData={onChoice} />,
  keptNarration: (ref: AnyRef) => <SmartNarrationModal ref={ref} selectedValue setDefaultData={onChoice} />,
  voice: (ref: AnyRef) => (
    <DubbingModal ref={ref} list={[{ label_name: '声音', list: voices }]} value={voices[0]} setValue={onChoice} />
  ),
  resolution: (ref: AnyRef) => <PpiModal ref={ref} setDefaultData={onChoice} />,
  keptResolution: (ref: AnyRef) => <PpiModal ref={ref} defaultValue={1080} setDefaultData={onChoice} />,
  ratio: (ref: AnyRef) => (
    <SelectModal ref={ref} title="画面比例" tipsConfig={ratios} defaultValue="4:3" setDefaultData={onChoice} />
  ),
  technique: (ref: AnyRef) => (
    <EditingTechniqueModal ref={ref} list={['顺叙', '倒叙']} value="顺叙" setDefaultData={onChoice} />
  ),
  statement: (ref: AnyRef) => <StatementModal ref={ref} tips={['不添加', '虚构演绎']} setDefaultData={onChoice} />,
};

it.each([
  ['narration', '不添加', '不添加', [0]],
  ['keptNarration', '不添加', '添加', [1]],
  ['voice', '灿灿', '擎苍', []],
  ['resolution', '720p', '720p', [720]],
  ['keptResolution', '720p', '1080p', [1080]],
  ['ratio', '9:16', '4:3', ['4:3']],
  ['technique', '倒叙', '顺叙', ['顺叙']],
  ['statement', '虚构演绎', '虚构演绎', ['虚构演绎']],
] as const)('%s: what was chosen and not confirmed', async (name, chosen, markedNextTime, told) => {
  onChoice.mockClear();
  const sheet = createRef<SheetHandle & SampleSheetHandle>();
  await render(<App>{sheets[name](sheet)}</App>);
  const getMarked = () => screen.getByRole('radio', { checked: true });
  await act(async () => sheet.current?.show());
  await fireEvent.press(screen.getByText(chosen));
  expect(getMarked()).toHaveTextContent(chosen);
  await act(async () => sheet.current?.hide());
  expect(onChoice).not.toHaveBeenCalled();

  await act(async () => sheet.current?.show());
  await waitFor(() => expect(getMarked()).toHaveTextContent(markedNextTime));
  await fireEvent.press(screen.getByText('确认'));
  expect(onChoice.mock.calls.flat()).toEqual(told);
});
