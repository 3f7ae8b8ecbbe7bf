import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { App } from '../../../../../test/app';
import { checkSensitiveApi } from '../../core/api/contentCheckApi';
import type { SheetHandle } from '../../core/config.types';
import { DramaTitleModal } from './DramaTitleModal';

jest.mock('../../core/api/contentCheckApi', () => ({ checkSensitiveApi: jest.fn() }));

const allowed = { code: 200, data: undefined };
const dialog = createRef<SheetHandle>();
const onSave = jest.fn();

async function confirm(title: string) {
  await render(
    <App>
      <DramaTitleModal ref={dialog} setDefaultData={onSave} />
    </App>,
  );
  await act(async () => dialog.current?.show());
  await fireEvent.changeText(screen.getByLabelText('剧名'), title);
  await fireEvent.press(screen.getByText('确认'));
}
beforeEach(() => jest.clearAllMocks());

it.each([
  ['saves a title that the service allows', ' 重生 ', () => Promise.resolve(allowed), [[' 重生 ']], false],
  ['stays open if the service rejects the title', '重生', () => Promise.reject(new Error('含有敏感词')), [], true],
  ['saves an empty title without a check', '', () => Promise.reject(new Error('asked')), [['']], false],
])('%s', async (_case, title, respond, saved, staysOpen) => {
  jest.mocked(checkSensitiveApi).mockImplementation(respond);
  await confirm(title);
  expect(onSave.mock.calls).toEqual(saved);
  expect(screen.queryByText('确认') !== null).toBe(staysOpen);
});

it('discards the title if the dialog closes during the check', async () => {
  let respond = (_response: typeof allowed) => {};
  jest.mocked(checkSensitiveApi).mockReturnValue(new Promise((resolve) => (respond = resolve)));
  await confirm('重生');
  await act(async () => dialog.current?.hide());
  await act(async () => respond(allowed));
  expect(onSave).not.toHaveBeenCalled();
});
