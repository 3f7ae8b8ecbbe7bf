import { act, renderHook, waitFor } from '@testing-library/react-native';
import { App } from '../../../../test/app';
import { samplePackagingRules as RULES } from '../../../../test/samplePackagingRules';
import { apiGet } from '../core/api/call';
import { queryClient } from '../core/requests/queryClient';
import { useDeduplicationV2 } from './useDeduplicationV2';

jest.mock('../core/api/call', () => ({ apiGet: jest.fn() }));

const good = (rule_version: string) => ({ code: 200, data: { ...RULES, rule_version } });
const answer = (reply: () => Promise<object>) => jest.mocked(apiGet).mockImplementation(reply as typeof apiGet);

/** Shows the first rules, with one effect switched off. */
async function start() {
  queryClient.clear();
  answer(async () => good('7'));
  const { result } = await renderHook(useDeduplicationV2, { wrapper: App });
  await waitFor(() => expect(result.current.state.selectedStrategyId).toBe('balanced'));
  await act(async () => result.current.dispatch({ type: 'toggle', id: 'speed' }));
  expect(result.current.state.aiEnabledById.speed).toBe(false);
  return result;
}

it('starts the choice anew with new rules', async () => {
  const result = await start();
  answer(async () => good('8'));
  await act(async () => void result.current.reload());
  await waitFor(() => expect(result.current).toMatchObject({ loading: false, config: { rule_version: '8' } }));
  expect(result.current.state.aiEnabledById.speed).toBe(true);
});

it.each([
  ['wrong rules', async () => ({ code: 200, data: {} }), '包装配置无效，请重试'],
  ['a refused request', () => Promise.reject({ code: 500 }), '包装配置加载失败，请重试'],
])('keeps the earlier rules and the choice after %s', async (_case, reply, error) => {
  const result = await start();
  answer(reply);
  await act(async () => void result.current.reload());
  await waitFor(() => expect(result.current).toMatchObject({ error, loading: false, config: { rule_version: '7' } }));
  expect(result.current.state.aiEnabledById.speed).toBe(false);
});
