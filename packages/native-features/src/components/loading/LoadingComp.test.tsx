import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { LoadingComp, type LoadingHandle } from './LoadingComp';

it.each([false, true])('is visible only between show and hide (withoutAnimation: %s)', async (withoutAnimation) => {
  const card = createRef<LoadingHandle>();
  await render(<LoadingComp ref={card} title="视频处理中..." withoutAnimation={withoutAnimation} />);
  expect(screen.queryByText('视频处理中...')).toBeNull();
  await act(async () => card.current?.show());
  expect(screen.queryByText('视频处理中...')).not.toBeNull();
  await act(async () => card.current?.hide());
  await waitFor(() => expect(screen.queryByText('视频处理中...')).toBeNull());
});
