import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl, ScrollView } from 'react-native';
import { PullToRefresh } from './PullToRefresh';

jest.mock('react-native/Libraries/Components/RefreshControl/RefreshControl', () => ({
  __esModule: true,
  default: 'RCTRefreshControl',
}));

function getNativeControl() {
  const [control] = screen.container.queryAll(({ type }) => type === 'RCTRefreshControl');
  if (!control) throw new Error('There is no native refresh control');
  return control;
}

it('refreshes on a pull of the native control, which is disabled while the list is scrolled down', async () => {
  const onRefresh = jest.fn();
  const onScroll = jest.fn();
  await render(
    <PullToRefresh refreshing={false} onRefresh={onRefresh}>
      <ScrollView testID="list" onScroll={onScroll} refreshControl={<RefreshControl refreshing />} />
    </PullToRefresh>,
  );

  await fireEvent(getNativeControl(), 'refresh');
  await waitFor(() => expect(onRefresh).toHaveBeenCalledTimes(1));

  await fireEvent.scroll(screen.getByTestId('list'), { nativeEvent: { contentOffset: { x: 0, y: 6 } } });
  expect(onScroll).toHaveBeenCalledTimes(1);
  expect(getNativeControl().props.enabled).toBe(false);
});
