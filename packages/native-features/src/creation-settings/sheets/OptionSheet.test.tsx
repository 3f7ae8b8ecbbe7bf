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
const onConfirm = jest.fn();

type AnyRef = Ref<SheetHandle & SampleSheetHandle>;
const sheets = {
  narration: (ref: AnyRef) => <SmartNarrationModal ref={ref} setDefaultData={onConfirm} />,
  controlledNarration: (ref: AnyRef) => <SmartNarrationModal ref={ref} selectedValue setDefaultData={onConfirm} />,
  voice: (ref: AnyRef) => (
    <DubbingModal ref={ref} list={[{ label_name: '声音', list: voices }]} value={voices[0]} setValue={onConfirm} />
  ),
  resolution: (ref: AnyRef) => <PpiModal ref={ref} setDefaultData={onConfirm} />,
  controlledResolution: (ref: AnyRef) => <PpiModal ref={ref} defaultValue={1080} setDefaultData={onConfirm} />,
  ratio: (ref: AnyRef) => (
    <SelectModal ref={ref} title="画面比例" tipsConfig={ratios} defaultValue="4:3" setDefaultData={onConfirm} />
  ),
  technique: (ref: AnyRef) => (
    <EditingTechniqueModal ref={ref} list={['顺叙', '倒叙']} value="顺叙" setDefaultData={onConfirm} />
  ),
  statement: (ref: AnyRef) => <StatementModal ref={ref} tips={['不添加', '虚构演绎']} setDefaultData={onConfirm} />,
};

it.each([
  ['narration', '不添加', '不添加', [0]],
  ['controlledNarration', '不添加', '添加', [1]],
  ['voice', '灿灿', '擎苍', []],
  ['resolution', '720p', '720p', [720]],
  ['controlledResolution', '720p', '1080p', [1080]],
  ['ratio', '9:16', '4:3', ['4:3']],
  ['technique', '倒叙', '顺叙', ['顺叙']],
  ['statement', '虚构演绎', '虚构演绎', ['虚构演绎']],
] as const)(
  '%s: after selecting %s without a confirmation, the sheet reopens with %s',
  async (name, selected, selectedNextTime, confirmed) => {
    onConfirm.mockClear();
    const sheet = createRef<SheetHandle & SampleSheetHandle>();
    await render(<App>{sheets[name](sheet)}</App>);
    const getSelected = () => screen.getByRole('radio', { checked: true });
    await act(async () => sheet.current?.show());
    await fireEvent.press(screen.getByText(selected));
    expect(getSelected()).toHaveTextContent(selected);
    await act(async () => sheet.current?.hide());
    expect(onConfirm).not.toHaveBeenCalled();

    await act(async () => sheet.current?.show());
    await waitFor(() => expect(getSelected()).toHaveTextContent(selectedNextTime));
    await fireEvent.press(screen.getByText('确认'));
    expect(onConfirm.mock.calls.flat()).toEqual(confirmed);
  },
);
