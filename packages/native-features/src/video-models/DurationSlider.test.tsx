import { fireEvent, render, screen } from '@testing-library/react-native';
import { DurationSlider } from './DurationSlider';

const touch = { nativeEvent: { pageX: 40, pageY: 10, locationX: 40 } };

it('selects a changed duration, but nothing when the user scrolls past', async () => {
  const onSelect = jest.fn();
  await render(
    <DurationSlider range={{ min: 4, max: 15, step: 2, defaultValue: 4 }} selected="15s" onSelect={onSelect} />,
  );
  const slider = screen.getByLabelText('视频时长');
  expect(screen.getByText('已选14s')).toBeTruthy();

  const [track] = slider.children;
  if (!track || typeof track === 'string') throw new Error('The slider has no track');
  await fireEvent(track, 'responderGrant', touch);
  await fireEvent(track, 'responderTerminate', touch);
  expect(onSelect).not.toHaveBeenCalled();

  await fireEvent(slider, 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } });
  expect(onSelect.mock.calls).toEqual([['12']]);
});
