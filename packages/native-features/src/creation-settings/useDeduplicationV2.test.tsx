import { act, renderHook, waitFor } from '@testing-library/react-native';
import { App } from '../../../../test/app';
import { samplePackagingRules as RULES } from '../../../../test/samplePackagingRules';
import { apiGet } from '../core/api/call';
import { queryClient, resetQueries } from '../core/requests/queryClient';
import { useDeduplicationV2 } from './useDeduplicationV2';

jest.mock('../core/api/call', () => ({ apiGet: jest.fn() }));

const createResponse = (rule_version: string) => ({ code: 200, data: { ...RULES, rule_version } });
const mockRequest = (request: () => Promise<object>) =>
  jest.mocked(apiGet).mockImplementation(request as typeof apiGet);

/** Loads rules and turns one technique off. */
async function setUp() {
  queryClient.clear();
  mockRequest(async () => createResponse('7'));
  const { result } = await renderHook(useDeduplicationV2, { wrapper: App });
  await waitFor(() => expect(result.current.state.selectedStrategyId).toBe('balanced'));
  await act(async () => result.current.dispatch({ type: 'toggle', id: 'speed' }));
  expect(result.current.state.aiEnabledById.speed).toBe(false);
  return result;
}

it('resets the settings when the rules change', async () => {
  const result = await setUp();
  mockRequest(async () => createResponse('8'));
  await act(async () => void result.current.reload());
  await waitFor(() => expect(result.current).toMatchObject({ loading: false, config: { rule_version: '8' } }));
  expect(result.current.state.aiEnabledById.speed).toBe(true);
});

it('keeps the settings when a login reloads the same rules', async () => {
  const result = await setUp();
  const { config } = result.current;
  await act(async () => resetQueries());
  await waitFor(() => {
    expect(result.current.config).toEqual(config);
    expect(result.current.config).not.toBe(config);
  });
  expect(result.current.state.aiEnabledById.speed).toBe(false);
});

it.each([
  ['invalid rules', async () => ({ code: 200, data: {} }), '包装配置无效，请重试'],
  ['a failed request', () => Promise.reject({ code: 500 }), '包装配置加载失败，请重试'],
])('keeps the previous rules and settings after %s', async (_case, request, error) => {
  const result = await setUp();
  mockRequest(request);
  await act(async () => void result.current.reload());
  await waitFor(() => expect(result.current).toMatchObject({ error, loading: false, config: { rule_version: '7' } }));
  expect(result.current.state.aiEnabledById.speed).toBe(false);
});
