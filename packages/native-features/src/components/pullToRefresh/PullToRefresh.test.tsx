import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl, ScrollView } from 'react-native';
import { PullToRefresh } from './PullToRefresh';

jest.mock('react-native/Libraries/Components/RefreshControl/RefreshControl', () => ({
  __esModule: true,
  default: 'RCTRefreshControl',
}));

function getPhoneControl() {
  const [control] = screen.container.queryAll(({ type }) => type === 'RCTRefreshControl');
  if (!control) throw new Error('The phone has no control of its own here');
  return control;
}

it('asks for a refresh when only the phone saw the pull, and lets a scrolled list scroll', async () => {
  const onRefresh = jest.fn();
  const onScroll = jest.fn();
  await render(
    <PullToRefresh refreshing={false} onRefresh={onRefresh}>
      <ScrollView testID="list" onScroll={onScroll} refreshControl={<RefreshControl refreshing />} />
    </PullToRefresh>,
  );

  await fireEvent(getPhoneControl(), 'refresh');
  await waitFor(() => expect(onRefresh).toHaveBeenCalledTimes(1));

  await fireEvent.scroll(screen.getByTestId('list'), { nativeEvent: { contentOffset: { x: 0, y: 6 } } });
  expect(onScroll).toHaveBeenCalledTimes(1);
  expect(getPhoneControl().props.enabled).toBe(false);
});
