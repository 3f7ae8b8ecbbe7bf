import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { App, press } from '../../../../../test/app';
import { samplePackagingRules } from '../../../../../test/samplePackagingRules';
import { showToast } from '../../core/toast';
import { type DeduplicationV2SettingsHandle, DeduplicationV2SettingsModal } from './DeduplicationV2SettingsModal';
import type { PackagingResource } from './packagingSelection';

jest.mock('../../core/toast', () => ({ showToast: jest.fn() }));

const RULES = { ...samplePackagingRules, task_type: 10 };
const createResource = (rules: object): PackagingResource => ({ deduplicationV20: rules });
const handle = createRef<DeduplicationV2SettingsHandle>();
const onReload = jest.fn<Promise<PackagingResource | undefined>, []>();

const page = (resource?: PackagingResource, isLoading = false) => (
  <App>
    <DeduplicationV2SettingsModal
      ref={handle}
      resource={resource}
      isLoading={isLoading}
      taskType={10}
      onReload={onReload}
    />
  </App>
);

const getItems = () => handle.current?.getSnapshot()?.options.items.map(({ id, enabled }) => `${id} ${enabled}`);
const DEFAULTS = ['speed true', 'filter true', 'mirror true'];

beforeEach(() => jest.clearAllMocks());

it('sends the confirmed settings unless the rules have changed', async () => {
  const resource = createResource(RULES);
  await render(page(resource));
  expect(getItems()).toEqual(DEFAULTS);

  await press(screen.getByText('均衡'));
  await press(screen.getByText('智能变速'));
  expect(getItems()).toEqual(DEFAULTS);
  await press(screen.getByText('确定'));
  expect(getItems()).toEqual(['speed false', 'filter true', 'mirror true']);

  await screen.rerender(page(createResource({ ...RULES, rule_version: '8' })));
  expect(getItems()).toEqual(DEFAULTS);
  await screen.rerender(page(resource));
  expect(getItems()).toEqual(['speed false', 'filter true', 'mirror true']);
});

it('reloads missing rules on a press, but prefers newer ones from the page', async () => {
  let respond = (_resource: PackagingResource) => {};
  onReload.mockReturnValue(new Promise((resolve) => (respond = resolve)));
  await render(page(undefined, true));
  await press(screen.getByText('加载中…'));
  expect(onReload).not.toHaveBeenCalled();

  await screen.rerender(page());
  expect(getItems()).toBeUndefined();
  expect(showToast).toHaveBeenCalledWith('包装配置未返回，请重试');

  await press(screen.getByText('配置不可用，点击重试'));
  await press(screen.getByText('加载中…'));
  expect(onReload).toHaveBeenCalledTimes(1);
  await screen.rerender(page(createResource(RULES)));
  await act(async () => respond(createResource({ ...RULES, system_strategies: [] })));
  await waitFor(() => expect(screen.getByText('均衡')).toBeTruthy());
  expect(getItems()).toEqual(DEFAULTS);
});

it('rejects settings without any technique', async () => {
  await render(page(createResource({ ...RULES, system_strategies: [] })));
  expect(screen.getByText('AI智能去重')).toBeTruthy();
  expect(getItems()).toBeUndefined();
  expect(showToast).toHaveBeenCalledWith('至少选择 1 个效果');
});
