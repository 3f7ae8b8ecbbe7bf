import { act, renderHook } from '@testing-library/react-native';
import { useIsFocused } from 'expo-router';
import { showToast } from '../../core/toast';
import { importLinkedVideo, type PackagingVideoImportResult } from '../importLinkedVideo';
import { usePackagingVideoImport } from './usePackagingVideoImport';

jest.mock('expo-router', () => ({ useIsFocused: jest.fn() }));
jest.mock('../../core/toast', () => ({ showToast: jest.fn() }));
jest.mock('../importLinkedVideo', () => ({ importLinkedVideo: jest.fn() }));

const VIDEO: PackagingVideoImportResult = {
  videoUrl: 'https://films.test/a.mp4',
  source: 'link',
  duration: '00:12',
  durationSeconds: 12.4,
};
const onReady = jest.fn();

async function startImport() {
  jest.mocked(useIsFocused).mockReturnValue(true);
  const answer = Promise.withResolvers<PackagingVideoImportResult>();
  jest.mocked(importLinkedVideo).mockReturnValueOnce(answer.promise);
  const hook = await renderHook(() => usePackagingVideoImport(onReady));
  await act(async () => void hook.result.current.extract('https://v.test/abc'));
  expect(hook.result.current.status).toBe('busy');
  return { ...hook, ...answer };
}
type Import = Awaited<ReturnType<typeof startImport>>;

beforeEach(() => jest.clearAllMocks());

const leavePage = async ({ rerender }: Import) => {
  jest.mocked(useIsFocused).mockReturnValue(false);
  await rerender(undefined);
};
const editLink = ({ result }: Import) => act(async () => result.current.cancel());

it.each([
  ['an edited link', editLink],
  ['a page that was left', leavePage],
  ['a page that was closed', ({ unmount }: Import) => unmount()],
])('nothing comes late to %s', async (_case, end) => {
  const found = await startImport();
  await end(found);
  await act(async () => found.resolve(VIDEO));
  const failed = await startImport();
  await end(failed);
  await act(async () => failed.reject(new Error('offline')));
  expect(onReady).not.toHaveBeenCalled();
  expect(showToast).not.toHaveBeenCalled();
});

it('can be tried again after a failure', async () => {
  const { result, reject } = await startImport();
  await act(async () => reject(new Error('offline')));
  expect(showToast).toHaveBeenCalledWith('暂时无法提取\n请检查链接后重试');
  expect(result.current.status).toBe('failed');
  jest.mocked(importLinkedVideo).mockResolvedValueOnce(VIDEO);
  await act(async () => result.current.extract('https://v.test/abc'));
  expect(onReady).toHaveBeenCalledWith(VIDEO);
});
