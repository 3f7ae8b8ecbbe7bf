import { act, renderHook } from '@testing-library/react-native';
import { apiGet } from '../core/api/call';
import { samplePackagingRules as RULES } from '../creation/samplePackagingRules';
import { useDeduplicationV2 } from './useDeduplicationV2';

jest.mock('../core/api/call', () => ({ apiGet: jest.fn() }));

type Answer = { resolve: (answer: { code: number; data: unknown }) => void; reject: (reason: unknown) => void };
let answers: Answer[] = [];

beforeEach(() => {
  answers = [];
  jest.mocked(apiGet).mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        answers.push({ resolve: resolve as Answer['resolve'], reject });
      }),
  );
});

const good = (rule_version: string) => ({ code: 200, data: { ...RULES, rule_version } });

it('applies the answer to the latest reload only', async () => {
  const { result } = await renderHook(useDeduplicationV2);
  await act(async () => void result.current.reload());
  await act(async () => answers[0]?.resolve(good('old')));
  expect(result.current).toMatchObject({ config: undefined, loading: true });
  await act(async () => answers[1]?.resolve(good('new')));
  expect(result.current).toMatchObject({ loading: false, config: { rule_version: 'new' } });
  expect(result.current.state.selectedStrategyId).toBe('balanced');
});

it.each([
  ['wrong rules', (answer?: Answer) => answer?.resolve({ code: 200, data: {} }), '包装配置无效，请重试'],
  ['a refused request', (answer?: Answer) => answer?.reject({ code: 500 }), '包装配置加载失败，请重试'],
])('keeps the earlier rules and the choice after %s', async (_case, end, error) => {
  const { result } = await renderHook(useDeduplicationV2);
  await act(async () => answers[0]?.resolve(good('7')));
  await act(async () => result.current.dispatch({ type: 'toggle', id: 'speed' }));
  await act(async () => void result.current.reload());
  await act(async () => end(answers[1]));
  expect(result.current).toMatchObject({ error, loading: false, config: { rule_version: '7' } });
  expect(result.current.state.aiEnabledById.speed).toBe(false);
});
