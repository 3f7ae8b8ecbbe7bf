import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { App } from '../../../../../test/app';
import { checkSensitiveApi } from '../../core/api/contentCheckApi';
import type { SheetHandle } from '../../core/config.types';
import { DramaTitleModal } from './DramaTitleModal';

jest.mock('../../core/api/contentCheckApi', () => ({ checkSensitiveApi: jest.fn() }));

const passed = { code: 200, data: undefined };
const dialog = createRef<SheetHandle>();
const onTitle = jest.fn();

async function confirm(title: string) {
  await render(
    <App>
      <DramaTitleModal ref={dialog} setDefaultData={onTitle} />
    </App>,
  );
  await act(async () => dialog.current?.show());
  await fireEvent.changeText(screen.getByLabelText('剧名'), title);
  await fireEvent.press(screen.getByText('确认'));
}
beforeEach(() => jest.clearAllMocks());

it.each([
  ['one that the service allows', ' 重生 ', () => Promise.resolve(passed), [[' 重生 ']], false],
  ['one that the service refuses', '重生', () => Promise.reject(new Error('含有敏感词')), [], true],
  ['none, without asking', '', () => Promise.reject(new Error('asked')), [['']], false],
])('a title: %s', async (_case, title, answer, told, staysOpen) => {
  jest.mocked(checkSensitiveApi).mockImplementation(answer);
  await confirm(title);
  expect(onTitle.mock.calls).toEqual(told);
  expect(screen.queryByText('确认') !== null).toBe(staysOpen);
});

it('forgets a title whose dialog was closed during the check', async () => {
  let answer = (_answer: typeof passed) => {};
  jest.mocked(checkSensitiveApi).mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await confirm('重生');
  await act(async () => dialog.current?.hide());
  await act(async () => answer(passed));
  expect(onTitle).not.toHaveBeenCalled();
});
